import SendbirdChat from '@sendbird/chat';
import { GroupChannelHandler, GroupChannelModule, UnreadChannelFilter } from '@sendbird/chat/groupChannel';
import { useLocalServices } from '../testing';

const local = useLocalServices();

test("the chat service's own client sends a message, and the other one gets it", async () => {
  const connect = async (id: number) => {
    const client = SendbirdChat.init({
      appId: 'local',
      newInstance: true,
      modules: [new GroupChannelModule()],
      customApiHost: `${local.url}/chat`,
      customWebSocketHost: `${local.url.replace('http', 'ws')}/chat`,
    });
    await client.connect(`${id}`, `chat-${id}`);
    return client;
  };
  const [kestrel, meiLin] = await Promise.all([connect(101), connect(103)]);
  const received = new Promise((resolve) => {
    const onMessageReceived: GroupChannelHandler['onMessageReceived'] = (_, message) =>
      resolve(message.isUserMessage() && message.message);
    meiLin.groupChannel.addGroupChannelHandler('test', new GroupChannelHandler({ onMessageReceived }));
  });

  const unreadChannels = async () => {
    const params = { unreadChannelFilter: UnreadChannelFilter.UNREAD_MESSAGE };
    return (await kestrel.groupChannel.createMyGroupChannelListQuery(params).next()).map(({ name }) => name);
  };
  expect(await unreadChannels()).toContain('1on1_kestrel_mei_lin');
  const users = { invitedUserIds: ['101', '103'], isDistinct: true };
  const channel = await kestrel.groupChannel.createChannel(users);
  expect(channel.name).toBe('1on1_kestrel_mei_lin');
  await channel.markAsRead();
  expect(await unreadChannels()).not.toContain('1on1_kestrel_mei_lin');
  channel.sendUserMessage({ message: 'hello' });
  expect(await received).toBe('hello');
  await Promise.all([kestrel.disconnect(), meiLin.disconnect()]);
});
