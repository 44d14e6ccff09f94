import type { Context, Hono } from 'hono';
import { isRecord, type Received } from '../core/received';
import type { Services } from '../core/Services';
import { ChatRecords, chatMember } from './ChatRecords';
import { type Conversation, chatNicknames, conversations } from './conversations';

interface ChatCall {
  context: Context;
  /** Chat user id of the caller. */
  user: string;
  body: Record<string, unknown>;
  records: ChatRecords;
}

/** The part of the hosted chat service that its client asks over HTTP, below /chat/v3. */
export function addChatServer(app: Hono, services: Services, receivedBy: (context: Context) => Received) {
  const all = () => conversations(services.world);
  const refuse = (context: Context, code: number, message: string) => context.json({ error: true, code, message }, 400);

  /** A handler that gives nothing has found no channel. */
  const serve = (method: string, path: string, handler: (call: ChatCall) => object | undefined) =>
    app.on(method, `/chat/v3${path}`, (context) => {
      const user = context.req.header('session-key')?.replace('session-', '') ?? '';
      if (!chatMember(services.world, user)) return refuse(context, 400302, 'Session key is invalid');
      const { body } = receivedBy(context);
      const records = new ChatRecords(services.world, new URL(context.req.url).origin);
      const answer = handler({ context, user, records, body: isRecord(body) ? body : {} });
      return answer ? context.json(answer) : refuse(context, 400201, 'Channel not found');
    });

  const asked = ({ context, user }: ChatCall): Conversation | undefined => {
    const conversation = all().byUrl(context.req.param('url') ?? '');
    return conversation?.isPublic || conversation?.users.includes(user) ? conversation : undefined;
  };
  const show = (call: ChatCall, conversation = asked(call)) =>
    conversation && call.records.channel(conversation, call.user);

  // The client knocks here before it opens its web socket.
  app.get('/chat', (context) => context.json({}));

  serve('PUT', '/users/:user', ({ user, records, body }) => {
    if (typeof body.nickname === 'string') chatNicknames(services.world).set(user, body.nickname);
    return records.user(user);
  });
  serve('POST', '/users/:user/push/:kind', ({ user, records }) => ({ user: records.user(user) }));
  serve('DELETE', '/users/:user/push/:kind/:token', ({ user, records }) => ({ user: records.user(user) }));

  serve('GET', '/users/:user/my_group_channels', (call) => {
    const {
      token,
      limit = '20',
      members_include_in: others,
      show_empty: showEmpty,
      unread_filter,
    } = call.context.req.query();
    const lastAt = ({ messages }: Conversation) => messages.at(-1)?.at ?? 0;
    const found = all()
      .of(call.user)
      .filter(({ messages }) => showEmpty === 'true' || messages.length > 0)
      .filter((each) => unread_filter !== 'unread_message' || all().unread(each, call.user) > 0)
      .filter(({ users }) => !others || others.split(',').some((user) => users.includes(user)))
      .sort((one, other) => lastAt(other) - lastAt(one));
    const start = Number(token) || 0;
    const end = start + Number(limit);
    const channels = found.slice(start, end).map((conversation) => show(call, conversation));
    return { channels, next: end < found.length ? `${end}` : '' };
  });

  serve('POST', '/group_channels', (call) => {
    const { body, user } = call;
    const invited = Array.isArray(body.user_ids) ? body.user_ids.map(String) : [];
    const users = [...new Set([user, ...invited])];
    const isSame = (each: Conversation) =>
      each.isDistinct && each.users.length === users.length && users.every((id) => each.users.includes(id));
    const known = body.is_distinct ? all().list.find(isSame) : undefined;
    const values = {
      name: String(body.name ?? ''),
      users,
      data: String(body.data ?? ''),
      customType: String(body.custom_type ?? ''),
      isDistinct: body.is_distinct === true,
      isPublic: body.is_public === true,
      ...(typeof body.channel_url === 'string' && { url: body.channel_url }),
    };
    return show(call, known ?? all().open(values));
  });
  serve('GET', '/group_channels/:url', (call) => show(call));
  // The client asks here when a message arrives in a conversation that it hasn't loaded.
  serve('GET', '/sdk/group_channels/:url', (call) => show(call));
  serve('PUT', '/group_channels/:url', (call) => {
    const { name, user_ids: invited } = call.body;
    const conversation = asked(call);
    if (conversation && typeof name === 'string') conversation.name = name;
    if (conversation && Array.isArray(invited)) {
      conversation.users = [...new Set([...conversation.users, ...invited.map(String)])];
    }
    return show(call, conversation);
  });

  serve('POST', '/group_channels/:url/invite', (call) => {
    const conversation = asked(call);
    const { user_ids: invited } = call.body;
    if (conversation && Array.isArray(invited)) {
      conversation.users = [...new Set([...conversation.users, ...invited.map(String)])];
    }
    return show(call, conversation);
  });

  serve('GET', '/group_channels/:url/messages', (call) => {
    const conversation = asked(call);
    if (!conversation) return undefined;
    const { message_ts, prev_limit, next_limit, include, reverse } = call.context.req.query();
    const at = Number(message_ts) || Date.now();
    const { messages } = conversation;
    const before = messages.filter((message) => message.at < at);
    const there = include === 'true' ? messages.filter((message) => message.at === at) : [];
    const after = messages.filter((message) => message.at > at);
    const first = Math.max(0, before.length - (Number(prev_limit) || 0));
    const found = [...before.slice(first), ...there, ...after.slice(0, Number(next_limit) || 0)];
    const records = found.map((message) => call.records.message(conversation, message));
    return { messages: reverse === 'true' ? records.reverse() : records };
  });

  serve('GET', '/group_channels/:url/metadata', (call) => {
    const metadata = asked(call)?.metadata;
    if (!metadata) return undefined;
    const keys = call.context.req.query('keys')?.split(',').filter(Boolean) ?? [];
    const wanted = Object.entries(metadata).filter(([key]) => keys.length === 0 || keys.includes(key));
    return { metadata: Object.fromEntries(wanted), ts: Date.now() };
  });
  const writeMetadata = (call: ChatCall) => {
    const metadata = asked(call)?.metadata;
    if (!metadata) return undefined;
    if (isRecord(call.body.metadata)) Object.assign(metadata, call.body.metadata);
    return { metadata, ts: Date.now() };
  };
  serve('POST', '/group_channels/:url/metadata', writeMetadata);
  serve('PUT', '/group_channels/:url/metadata', writeMetadata);
}
