import { Platform } from 'react-native';
import { PushMessageParser } from './PushMessageParser';
import { AppPushMessage, ChatPushMessage, LocalNotification, RemoteMessage } from './pushRecords';

const payload = {
  app_id: 'local',
  message_id: 9001,
  sender: { id: '103', name: 'amy', profile_url: 'https://pictures/amy.jpg' },
  channel: { name: '1on1_amy_kestrel', channel_url: 'sendbird_group_channel_7' },
  custom_type: 'text',
  message: 'Ready?',
  created_at: 1_700_000_000_000,
  unread_message_count: 3,
};
const sendbird = JSON.stringify(payload);
const sent = { from: '1234', messageId: '0:17', ttl: 2_419_200, sentTime: 1_700_000_000_500 };
const service = { category: 'notification_list_update', data: '{"id":7}' };
const chat = {
  id: 9001,
  sender: { id: '103', nickname: 'amy', avatar: 'https://pictures/amy.jpg' },
  customType: 'text',
  channel: payload.channel,
  message: 'Ready?',
  createdAt: new Date(payload.created_at),
  isPersonal: true,
  isTeam: false,
  isClub: false,
};

const on = (phone: string) => jest.replaceProperty(Platform, 'OS', phone as 'ios');
afterEach(() => jest.restoreAllMocks());

describe('a push that arrives', () => {
  it.each([
    ['from the chat', 'android', { message: 'amy: Ready?', sendbird }, RemoteMessage, { ...sent, data: chat }],
    ['from the chat, decoded', 'android', { message: 'amy: Ready?', sendbird: payload }, RemoteMessage, { data: chat }],
    ['from the chat', 'ios', { sendbird: payload }, LocalNotification, { data: chat }],
    ['from the server', 'android', service, RemoteMessage, { ...sent, collapseKey: 'app', data: { data: { id: 7 } } }],
    ['from the server, broken', 'android', { ...service, data: '{"id' }, RemoteMessage, { data: { data: null } }],
    ['from the server', 'ios', service, LocalNotification, { userInteraction: false, data: { data: { id: 7 } } }],
  ])('%s is read on %s', (_, phone, data, envelope, expected) => {
    on(phone);
    const read = PushMessageParser.onMessage({ ...sent, collapseKey: 'app', data });
    expect(read).toBeInstanceOf(envelope);
    expect(read.data).toBeInstanceOf('category' in data ? AppPushMessage : ChatPushMessage);
    expect(read).toMatchObject(expected);
  });

  it.each([
    ['without a text', { sendbird }],
    ['with an empty text', { message: '', sendbird }],
    ['that breaks off', { message: 'amy: Ready?', sendbird: '{"message_id' }],
    ['with an empty data', { ...service, data: '' }],
    ['without anything', undefined],
  ])('%s comes back as it was', (_, data) => {
    on('android');
    const message = { ...sent, data };
    expect(PushMessageParser.onMessage(message)).toBe(message);
  });

  it.each([
    [{ name: 'team_7' }, [false, true, false]],
    [{ name: 'club_7_101' }, [false, false, true]],
    [{ name: 'news_7' }, [false, false, false]],
    [{}, [undefined, undefined, undefined]],
    [null, [undefined, undefined, undefined]],
  ])('from the channel %j is of its kind, or of none', (channel, kinds) => {
    on('ios');
    const data = PushMessageParser.onMessage({ data: { sendbird: { ...payload, channel } } }).data as ChatPushMessage;
    expect([data.isPersonal, data.isTeam, data.isClub]).toEqual(kinds);
    expect(data.message).toBe('Ready?');
  });
});

describe('a tapped notification', () => {
  const posted = { ...sent, data: { message: 'amy: Ready?', sendbird } };
  const shownByAndroid = {
    ...service,
    collapse_key: 'app',
    from: '1234',
    'google.ttl': 60,
    'google.message_id': '0:18',
    'google.sent_time': 5,
  };
  const systemFields = { from: '1234', ttl: 60, messageId: '0:18', sentTime: 5, collapseKey: 'app' };

  it.each([
    ['that the app has posted', 'android', { data: posted, message: 'Amy: Ready?' }, { ...sent, data: chat }],
    ['that the app has posted', 'ios', { data: posted, message: 'Amy: Ready?' }, { data: chat }],
    ['of the chat', 'ios', { data: { sendbird: payload }, message: 'Hi' }, { message: 'Hi', data: chat }],
    ['of the server', 'ios', { data: service }, { data: { data: { id: 7 } } }],
    ['of the server', 'android', { data: shownByAndroid }, { ...systemFields, data: { data: shownByAndroid } }],
  ])('%s is read on %s, and still counts as tapped', (_, phone, event, expected) => {
    on(phone);
    const read = PushMessageParser.onNotification({ ...event, userInteraction: true });
    expect(read.data).toBeInstanceOf('data' in expected && expected.data === chat ? ChatPushMessage : AppPushMessage);
    expect(read).toMatchObject({ ...expected, userInteraction: true });
  });

  it.each([
    // One that carries a text is taken for one of the app's own, and for nothing else.
    ['of the server, with a text,', { data: shownByAndroid, message: 'News' }],
    ['of nobody', { data: { from: '1234' } }],
    ['without data', {}],
  ])('%s comes back as it was', (_, fields) => {
    on('android');
    const event = { ...fields, userInteraction: true };
    expect(PushMessageParser.onNotification(event)).toBe(event);
  });
});

it('nothing gives an empty record', () => {
  expect(PushMessageParser.onMessage(undefined)).toEqual({});
  expect(PushMessageParser.onNotification(null)).toEqual({});
});
