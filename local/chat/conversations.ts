import { clubs } from '../club/clubs';
import { members } from '../core/members';
import { type World, worldPart } from '../core/World';
import { teams } from '../team/teams';

export interface Message {
  id: number;
  /** Chat user id of the sender. */
  sender: string;
  text: string;
  customType: string;
  data: string;
  at: number;
}

export interface Conversation {
  url: string;
  name: string;
  customType: string;
  data: string;
  isDistinct: boolean;
  isPublic: boolean;
  createdAt: number;
  /** Chat user ids, which are the members' ids as text. */
  users: string[];
  messages: Message[];
  /** When each user last read it. */
  readAt: Map<string, number>;
  metadata: Record<string, string>;
}

export class Conversations {
  readonly list: Conversation[] = [];
  private lastMessage = 70_000;

  constructor(private readonly world: World) {}

  open(values: Partial<Conversation> & Pick<Conversation, 'name' | 'users'>): Conversation {
    const conversation = {
      url: `local_group_channel_${this.list.length + 1}`,
      customType: '',
      data: '',
      isDistinct: false,
      isPublic: false,
      createdAt: this.world.startedAt,
      messages: [],
      readAt: new Map(),
      metadata: {},
      ...values,
    };
    this.list.push(conversation);
    return conversation;
  }

  byUrl(url: string): Conversation | undefined {
    return this.list.find((each) => each.url === url);
  }

  of(user: string): Conversation[] {
    return this.list.filter(({ users }) => users.includes(user));
  }

  send(conversation: Conversation, message: Omit<Message, 'id' | 'at'>, at = Date.now()): Message {
    this.lastMessage += 1;
    const sent = { ...message, id: this.lastMessage, at };
    conversation.messages.push(sent);
    conversation.readAt.set(message.sender, at);
    return sent;
  }

  unread({ messages, readAt }: Conversation, user: string): number {
    return messages.filter(({ sender, at }) => sender !== user && at > (readAt.get(user) ?? 0)).length;
  }
}

/** Who wrote to whom before the world began: "sender: text", the newest last, how many of them `reader` hasn't read. */
const personal: [people: [string, string], lines: string[], reader: string, unread: number][] = [
  [
    ['kestrel', 'nightowl_ada'],
    ['nightowl_ada: scrim tonight?', 'kestrel: 20:30, bring snacks', 'nightowl_ada: 🍿'],
    'kestrel',
    1,
  ],
  [
    ['kestrel', 'mei_lin'],
    [
      'mei_lin: 明天的比賽準備好了嗎？',
      'kestrel: Almost! See you at nine.',
      'mei_lin: 好，加油！',
      'mei_lin: 記得早點睡',
    ],
    'kestrel',
    2,
  ],
  [
    ['gustav', 'kestrel'],
    [
      'gustav: Moin. Habt ihr noch einen Platz im Team? Ich spiele alles außer Support, und Support notfalls auch, wenn es wirklich sein muss.',
    ],
    'kestrel',
    1,
  ],
  [['kestrel', 'lobo_solo'], ['lobo_solo: 1v1 me', 'lobo_solo: scared?'], 'kestrel', 2],
  [['mei_lin', 'chen_wei'], ['chen_wei: 今晚開團嗎？'], 'mei_lin', 1],
];

function createConversations(world: World): Conversations {
  const all = new Conversations(world);
  const idOf = (username: string) => String(members(world).get(username).id);
  const fill = (conversation: Conversation, lines: string[], hoursAgo: number) => {
    for (const [at, line] of lines.entries()) {
      const split = line.indexOf(': ');
      const message = { sender: idOf(line.slice(0, split)), text: line.slice(split + 2), customType: 'text', data: '' };
      all.send(conversation, message, world.startedAt - hoursAgo * 3_600_000 + at * 60_000);
    }
    return conversation;
  };
  const leaveUnread = ({ messages, readAt }: Conversation, reader: string, count: number) =>
    readAt.set(idOf(reader), messages.at(-count - 1)?.at ?? 0);

  for (const [at, [people, lines, reader, unread]] of personal.entries()) {
    const names = [...people].sort();
    const users = names.map((name) => ({ id: idOf(name), name }));
    const conversation = all.open({
      name: `1on1_${names.join('_').toLowerCase()}`,
      data: JSON.stringify({ type: '1on1', users }),
      isDistinct: true,
      users: users.map(({ id }) => id),
    });
    leaveUnread(fill(conversation, lines, at * 9 + 1), reader, unread);
  }
  for (const { id, members: people } of teams(world)) {
    const name = `team_${id}`;
    const conversation = all.open({ url: name, name, users: [...people].map(String) });
    if (id !== 501) continue;
    const lines = ['quickscope: gg everyone', 'jungle_jane: that last fight!!', 'mira_sup: my hands are still shaking'];
    leaveUnread(fill(conversation, lines, 5), 'kestrel', 3);
  }
  // A member's question to a club belongs to the member; the club's admins see it too.
  const asking = (clubKey: string, username: string, line: string) => {
    const club = clubs(world).find(({ urlKey }) => urlKey === clubKey);
    if (!club) return;
    const name = `club_${club.id}_${idOf(username)}`;
    const users = [...new Set([idOf(username), String(club.owner), ...[...club.admins].map(String)])];
    fill(all.open({ url: name, name, users, isPublic: true, customType: 'club' }), [line], 20);
  };
  asking('formosagg', 'kestrel', 'mei_lin: Welcome to the club!');
  asking('couchlegends', 'topher', 'topher: Hi! When do you play?');
  return all;
}

export const conversations = worldPart(createConversations);
