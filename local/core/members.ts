import { crowd } from './crowd';
import { type Avatar, checksum, type Picture, picture } from './pictures';
import { Refusal } from './Refusal';
import { type World, worldPart } from './World';

/** The password of every member that the world begins with. */
export const LOCAL_PASSWORD = 'Vantora123';

export interface Member {
  id: number;
  /** The name to sign in with, also the key of the member's pages. */
  username: string;
  nickname: string;
  email: string;
  /** Null for an account that signs in through a provider. */
  password: string | null;
  /** "self", or the provider that the account signs in through. */
  auth: string;
  socialId: string | null;
  isActivated: boolean;
  /** A banned member can't sign in, and neither can one whose account is being deleted. */
  standing: 'good' | 'banned' | 'leaving';
  isOfficial: boolean;
  country: string;
  languages: string[];
  gender: 'male' | 'female' | '';
  /** YYYYMMDD */
  birthday: string;
  /** That of the battle pass, which has 30. */
  level: number;
  /** Began with nothing, and has what came since. */
  isNew: boolean;
  /** Of a hundred members so many follow this one. */
  fame: number;
  avatar: Picture | null;
  border: Picture | null;
  cover: Picture | null;
  isOnline: boolean;
  /** Shown among the members to sign in as. */
  about?: string;
}

/** Who stands out of the crowd, and for what: the ones that the local page and the README offer. */
const toSignInAs: Partial<Member>[] = [
  {
    username: 'kestrel',
    nickname: 'Kestrel',
    country: 'CA',
    gender: 'female',
    level: 7,
    fame: 78,
    border: picture('frames/5'),
    about: 'busy: teams, clubs, messages, games and a long history',
  },
  {
    username: 'newcomer',
    nickname: 'newcomer',
    country: 'GB',
    level: 1,
    avatar: null,
    border: null,
    cover: null,
    about: 'new: no picture, no game, no team, nothing yet',
  },
  {
    username: 'mei_lin',
    nickname: '林小梅',
    country: 'TW',
    languages: ['zh', 'en'],
    gender: 'female',
    level: 12,
    fame: 61,
    about: 'writes Chinese, leads a team in Taiwan',
  },
  {
    username: 'unconfirmed',
    nickname: 'Not yet confirmed',
    country: 'US',
    level: 1,
    isActivated: false,
    avatar: null,
    about: 'has not confirmed the e-mail address yet',
  },
  {
    username: 'banned_bruno',
    nickname: 'Bruno',
    country: 'BR',
    languages: ['pt'],
    standing: 'banned',
    about: 'banned: signing in is refused',
  },
  {
    username: 'leaving_lea',
    nickname: 'Léa',
    country: 'FR',
    languages: ['fr'],
    standing: 'leaving',
    about: 'has asked for the deletion of the account',
  },
  {
    username: 'gustav',
    nickname: 'Gustav der Unbeugsame vom Hinterhof Nr. 7',
    country: 'DE',
    languages: ['de', 'en'],
    gender: 'male',
    level: 23,
    fame: 34,
    about: 'German, with a name that fits nowhere',
  },
  {
    username: 'twitchy_tom',
    nickname: 'Tom on air',
    country: 'AU',
    auth: 'Twitch',
    socialId: '70001',
    about: 'signs in through Twitch, has no password',
  },
];

const others: [username: string, nickname: string, country: string, languages: string, more?: Partial<Member>][] = [
  ['vantora.team', 'Vantora', 'TW', 'en zh', { isOfficial: true, level: 30, fame: 72 }],
  ['nightowl_ada', 'Nightowl', 'US', 'en'],
  ['pixel-pete', 'pixel pete', 'GB', 'en', { avatar: picture('missing/pixel-pete') }],
  ['sakura_88', 'さくら', 'JP', 'ja'],
  ['dragon.fist', '火龍拳王', 'HK', 'zh en'],
  ['somchai99', 'สมชาย สายฟ้า', 'TH', 'th'],
  ['linh_ng', 'Linh Nguyễn', 'VN', 'vi en'],
  ['olga.k', 'Ольга', 'RU', 'ru', { avatar: null }],
  ['rafa_lima', 'Rafa Lima', 'BR', 'pt'],
  ['lucia.mx', 'Lucía Fernanda de la Torre y Castellanos', 'MX', 'es'],
  ['emre_tr', 'Emre', 'TR', 'tr en'],
  ['jungle_jane', 'Jungle Jane', 'CA', 'en fr'],
  ['the.wall', 'THE WALL', 'NZ', 'en', { border: null }],
  ['quickscope', 'quick', 'US', 'en'],
  ['mira_sup', 'Mira 💜 support', 'DE', 'de en'],
  ['topher', 'Topher', 'AT', 'de', { avatar: null }],
  ['baguette', 'Baguette Magique', 'FR', 'fr'],
  ['iris_coach', 'Coach Iris', 'SG', 'en zh', { isOfficial: true, level: 28, fame: 66 }],
  ['tankred', 'Tankred', 'DE', 'de'],
  ['lobo_solo', 'Lobo Solitario', 'CL', 'es'],
  ['aiko.plays', 'あいこ', 'JP', 'ja en'],
  ['rustam', 'Рустам', 'RU', 'ru tr'],
  ['wavecrest', 'Wavecrest', 'AU', 'en'],
  ['hieu_carry', 'Hiếu', 'VN', 'vi'],
  ['bella-b', 'Bella', 'PH', 'en', { cover: null }],
  ['arjun_in', 'Arjun', 'IN', 'en'],
  ['chen_wei', '陳小威', 'TW', 'zh'],
  ['nok_nok', 'นกน้อย', 'TH', 'th en'],
  ['old_timer', 'Old Timer (since the first LAN party)', 'GB', 'en'],
  ['spambot5000', 'FREE SKINS here >>>', 'US', 'en', { standing: 'banned' }],
  ['silent_s', '...', 'CO', 'es', { avatar: null, cover: null }],
  ['yasemin', 'Yasemin', 'TR', 'tr'],
];

export class Members {
  readonly list: Member[] = [];
  /** Who is there when the world begins. Whoever signs up later has voted, reacted and played nowhere yet. */
  readonly residents: readonly Member[];
  private readonly names = new Map<string, Member>();

  constructor() {
    for (const member of toSignInAs) this.add({ username: '', ...member });
    for (const [username, nickname, country, languages, more] of others) {
      this.add({ username, nickname, country, languages: languages.split(' '), ...more });
    }
    for (const member of crowd) this.add(member);
    this.residents = [...this.list];
  }

  add(values: Partial<Member> & Pick<Member, 'username'>): Member {
    const { username } = values;
    const sum = checksum(username);
    const member: Member = {
      id: 101 + this.list.length,
      nickname: username,
      email: `${username}@example.com`,
      password: values.auth ? null : LOCAL_PASSWORD,
      auth: 'self',
      socialId: null,
      isActivated: true,
      standing: 'good',
      isOfficial: false,
      country: 'US',
      languages: ['en'],
      gender: (['male', 'female', ''] as const)[sum % 3] ?? '',
      birthday: `${1985 + (sum % 20)}0${1 + (sum % 9)}1${sum % 10}`,
      level: 2 + (sum % 28),
      isNew: values.level === 1,
      fame: 1 + ((sum >>> 6) % 8) ** 2,
      avatar: picture(`avatars/${username}`),
      border: picture(`frames/${1 + (sum % 6)}`),
      cover: picture(`covers/${username}`),
      isOnline: sum % 3 === 0,
      ...values,
    };
    this.list.push(member);
    this.names.set(username.toLowerCase(), member);
    return member;
  }

  byName(username: string): Member | undefined {
    return this.names.get(username.toLowerCase());
  }

  byEmail(email: string): Member | undefined {
    const wanted = email.toLowerCase();
    return this.list.find((member) => member.email.toLowerCase() === wanted);
  }

  byId(id: number): Member | undefined {
    return this.list.find((member) => member.id === id);
  }

  /** The member of a path or a field, who has to exist. */
  get(username: string): Member {
    const member = this.byName(username);
    if (!member) throw new Refusal('M1003', `there is no member "${username}"`);
    return member;
  }
}

export const members = worldPart(() => new Members());

/** All but those whom one signs in as, who haven't voted, reacted or answered anywhere yet. */
export const neighbours = worldPart((world) => members(world).residents.slice(toSignInAs.length));

/** What a feature knows of each member, made when it is first asked for: a `worldPart` for every one of them. */
export function memberPart<T>(make: (world: World, member: Member) => T): (world: World, member: Member) => T {
  const parts = worldPart(() => new Map<number, T>());
  return (world, member) => {
    const all = parts(world);
    if (!all.has(member.id)) all.set(member.id, make(world, member));
    return all.get(member.id) as T;
  };
}

export function memberAvatar(member: Member): Avatar {
  return {
    type: 'member',
    id: member.id,
    url_key: member.username,
    name: member.nickname,
    is_enabled: member.standing === 'good',
    is_vt_official: member.isOfficial,
    logo_image: member.avatar,
    border: member.border,
    level: member.level,
  };
}

export const holds = (text: string, search: string) => text.toLowerCase().includes(search.toLowerCase());

/** Members whose names hold what was typed; all of them when nothing was. */
export const named = (list: Member[], search: string) =>
  list.filter(({ username, nickname }) => holds(username, search) || holds(nickname, search));
