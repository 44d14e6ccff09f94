import type { Server } from 'node:http';
import { type WebSocket, WebSocketServer } from 'ws';
import type { Services } from '../core/Services';
import { ChatRecords, chatMember } from './ChatRecords';
import { type Conversation, conversations, type Message } from './conversations';
import { chatToken } from './login';

interface Connection {
  user: string;
  /** This server's address as the connected device knows it. */
  origin: string;
}

type Values = Record<string, unknown>;

/** Who isn't there answers all the same, so that a conversation feels alive. */
const ANSWERS = ['😄', 'Sounds good!', 'Give me five minutes', 'haha, yes', 'Let me ask the others', 'Who else is in?'];
const THINKING_MS = 900;
const TYPING_MS = 1400;

const TYPING_STARTED = 10900;
const TYPING_ENDED = 10901;

/**
 * The web socket of the hosted chat service, at /chat: commands of four letters, each followed by a JSON record, travel
 * in both directions. Gives what closes it.
 */
export function openChatSocket(server: Server, services: Services): () => void {
  const sockets = new WebSocketServer({ noServer: true });
  let closedUntil = 0;
  const connections = new Map<WebSocket, Connection>();

  const send = (socket: WebSocket, command: string, values: object) =>
    socket.send(`${command}${JSON.stringify(values)}\n`);

  const tell = (
    conversation: Conversation,
    event: string,
    record: (records: ChatRecords) => object,
    but?: WebSocket,
  ) => {
    const place = { channel_url: conversation.url, channel_type: 'group', channel_id: 1, ts: Date.now() };
    for (const [socket, { user, origin }] of connections) {
      if (socket === but || !conversation.users.includes(user)) continue;
      send(socket, event, { ...place, ...record(new ChatRecords(services.world, origin)) });
    }
  };

  const answer = (conversation: Conversation, to: string) => {
    const { world } = services;
    const isThere = (user: string) => [...connections.values()].some((each) => each.user === user);
    const other = conversation.users.find((user) => user !== to && !isThere(user));
    const partner = chatMember(world, other ?? '');
    if (!other || partner?.standing !== 'good') return;
    const after = (ms: number, step: () => void) => setTimeout(() => services.world === world && step(), ms).unref();
    after(THINKING_MS, () => {
      tell(conversation, 'SYEV', (records) => ({ cat: TYPING_STARTED, data: records.user(other) }));
      after(TYPING_MS, () => {
        tell(conversation, 'SYEV', (records) => ({ cat: TYPING_ENDED, data: records.user(other) }));
        const text = ANSWERS[conversation.messages.length % ANSWERS.length] ?? '';
        conversations(world).say(conversation, partner.username, text);
      });
    });
  };

  const handle = (socket: WebSocket, { user, origin }: Connection, command: string, values: Values) => {
    if (command === 'PING') return send(socket, 'PONG', { id: values.id, ts: Date.now() });
    const { world } = services;
    const conversation = conversations(world).byUrl(String(values.channel_url));
    // The client matches an answer to its command by this id.
    const answerTo = { req_id: values.req_id };
    if (!conversation?.users.includes(user)) {
      return send(socket, 'EROR', { ...answerTo, code: 400201, message: 'Channel not found' });
    }
    const place = { channel_url: conversation.url, channel_type: 'group', channel_id: 1, ts: Date.now() };
    const tellOthers = (event: string, record: (records: ChatRecords) => object) =>
      tell(conversation, event, record, socket);

    if (command === 'MESG') {
      const message = conversations(world).send(conversation, {
        sender: user,
        text: String(values.message ?? ''),
        customType: String(values.custom_type ?? ''),
        data: String(values.data ?? ''),
      });
      conversations(world).beforeAnswer();
      send(socket, 'MESG', { ...place, ...new ChatRecords(world, origin).message(conversation, message), ...answerTo });
      tellOthers('MESG', (records) => records.message(conversation, message));
      answer(conversation, user);
    } else if (command === 'TPST' || command === 'TPEN') {
      const cat = command === 'TPST' ? TYPING_STARTED : TYPING_ENDED;
      tellOthers('SYEV', (records) => ({ cat, data: records.user(user) }));
    } else if (command === 'READ') {
      conversation.readAt.set(user, place.ts);
      // The client (4.22) misses an answer that comes within the millisecond of its question.
      const answer = { ...place, user: { user_id: user }, unread_message_count: 0, ...answerTo };
      setTimeout(() => send(socket, 'READ', answer), 2);
      tellOthers('READ', (records) => ({ user: records.user(user) }));
    } else {
      // Such as the word that a message has arrived: the client breaks off when nobody takes note of it.
      send(socket, command, { ...place, ...answerTo });
    }
  };

  sockets.on('connection', (socket, request) => {
    const origin = `http://${request.headers.host}`;
    // The client hands its access token over in the name of the protocol, or the session that it wants back.
    const proof = decodeURIComponent(request.headers['sec-websocket-protocol'] ?? '');
    const session = /"auth":"session-(\d+)"/.exec(proof)?.[1];
    const user = session ?? new URL(request.url ?? '', origin).searchParams.get('user_id') ?? '';
    const member = chatMember(services.world, user);
    if (!member || !(session || proof.includes(chatToken(member)))) {
      send(socket, 'LOGI', { error: true, code: 400302, message: 'The access token is invalid' });
      return socket.close();
    }
    const connection = { user, origin };
    connections.set(socket, connection);
    Object.assign(conversations(services.world), {
      announce: (conversation: Conversation, message: Message) =>
        tell(conversation, 'MESG', (records) => records.message(conversation, message)),
      disconnect: (forMs = 0) => {
        closedUntil = Date.now() + forMs;
        disconnect();
      },
    });
    socket.on('close', () => connections.delete(socket));
    socket.on('message', (data) => {
      const text = String(data);
      handle(socket, connection, text.slice(0, 4), JSON.parse(text.slice(4) || '{}'));
    });
    send(socket, 'LOGI', {
      ...new ChatRecords(services.world, origin).user(user),
      key: `session-${user}`,
      login_ts: Date.now(),
      ping_interval: 15,
      pong_timeout: 5,
      reconnect: { interval: 1, max_interval: 10, mul: 2, retry_cnt: 3 },
      max_unread_cnt_on_super_group: 100,
      concurrent_call_limit: 10,
      back_off_delay: 500,
      services: [],
    });
  });

  server.on('upgrade', (request, socket, head) => {
    if (!request.url?.startsWith('/chat') || Date.now() < closedUntil) return socket.destroy();
    sockets.handleUpgrade(request, socket, head, (opened) => sockets.emit('connection', opened, request));
  });
  const disconnect = () => {
    for (const socket of sockets.clients) socket.terminate();
  };
  services.onReset(() => {
    closedUntil = 0;
    disconnect();
  });
  return disconnect;
}
