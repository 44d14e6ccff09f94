import { crowd, groupName } from '../core/crowd';
import { games } from '../core/games';
import { type Member, members } from '../core/members';
import { type Avatar, checksum, type Picture, picture } from '../core/pictures';
import { type World, worldPart } from '../core/World';

export interface Team {
  id: number;
  urlKey: string;
  name: string;
  abbr: string;
  gameCode: string;
  country: string;
  language: string;
  level: string;
  isEnabled: boolean;
  isOfficial: boolean;
  logo: Picture | null;
  border: Picture | null;
  leader: number;
  coLeaders: Set<number>;
  members: Set<number>;
  lineup: Set<number>;
  applicants: Set<number>;
  followerCount: number;
}

type Row = [urlKey: string, name: string, gameCode: string, country: string, people: string, more?: Partial<Team>];

/** The first of the people leads, a star marks a co-leader, a question mark somebody who has applied. */
const rows: Row[] = [
  [
    'nightshift',
    'Nightshift',
    'lol',
    'CA',
    'kestrel nightowl_ada* jungle_jane quickscope mira_sup leaving_lea? arjun_in?',
  ],
  ['taipeistorm', '台北風暴', 'lol', 'TW', 'mei_lin chen_wei* dragon.fist kestrel'],
  ['hinterhofhelden', 'HinterhofHelden', 'csgo', 'DE', 'gustav tankred* topher mira_sup kestrel?'],
  ['lastbus', 'LastBusHome', 'pubg', 'GB', 'old_timer pixel-pete kestrel the.wall', { logo: null }],
  ['ancients', 'AncientsOfYesterday', 'dota2', 'RU', 'olga.k rustam emre_tr gustav'],
  ['sakuragumi', 'さくら組', 'apex', 'JP', 'sakura_88 aiko.plays*'],
  [
    'lobosdelsur',
    'LobosDelSur',
    'valorant',
    'CL',
    'lobo_solo lucia.mx silent_s',
    { logo: picture('missing/lobosdelsur') },
  ],
  ['thunderthai', 'สายฟ้าฟาด', 'pubg', 'TH', 'somchai99 nok_nok*'],
  ['hanoihydra', 'HanoiHydra', 'lol', 'VN', 'linh_ng hieu_carry'],
  ['samba5', 'Samba5', 'rocketleague', 'BR', 'rafa_lima bella-b'],
  ['skinseller', 'FreeSkinsClickNow', 'csgo', 'US', 'spambot5000', { isEnabled: false }],
  ['officials', 'VantoraAllStars', 'overwatch', 'TW', 'vantora.team iris_coach', { isOfficial: true, level: 'S' }],
];

/** Teams that make a search worth its while. */
const many = Array.from({ length: 80 }, (_, at): Row => {
  const name = groupName(at).join('');
  const people = crowd.slice(at * 3, at * 3 + 2 + (at % 7)).map(({ username }) => username);
  const { code } = games[(at * 5) % games.length] as (typeof games)[number];
  return [name.toLowerCase(), name, code, crowd[at * 3]?.country ?? 'US', people.join(' ')];
});

function createTeams(world: World): Team[] {
  return [...rows, ...many].map(([urlKey, name, gameCode, country, people, more], at) => {
    const names = people.split(' ');
    const ids = (marked: (text: string) => boolean) =>
      names.filter(marked).map((text) => members(world).get(text.replace(/[*?]$/, '')).id);
    const isMember = (text: string) => !text.endsWith('?');
    return {
      id: 501 + at,
      urlKey,
      name,
      abbr: urlKey.slice(0, 3).toUpperCase(),
      gameCode,
      country,
      language: 'en',
      level: 'DCBA'[at % 4] ?? 'D',
      isEnabled: true,
      isOfficial: false,
      logo: picture(`logos/${urlKey}`),
      border: at % 3 ? null : picture(`frames/${1 + (at % 6)}`),
      leader: ids(isMember)[0] ?? 0,
      coLeaders: new Set(ids((text) => text.endsWith('*'))),
      members: new Set(ids(isMember)),
      lineup: new Set(ids(isMember).slice(0, 5)),
      applicants: new Set(ids((text) => text.endsWith('?'))),
      followerCount: checksum(urlKey) % 900,
      ...more,
    };
  });
}

export const teams = worldPart(createTeams);

export function teamAvatar(team: Team): Avatar {
  return {
    type: 'team',
    id: team.id,
    url_key: team.urlKey,
    name: team.name,
    is_enabled: team.isEnabled,
    is_vt_official: team.isOfficial,
    logo_image: team.logo,
    border: team.border,
    level: 1 + 'DCBAS'.indexOf(team.level),
  };
}

export function teamRole(team: Team, { id }: Member) {
  return {
    is_member: team.members.has(id),
    is_request: team.applicants.has(id),
    is_leader: team.leader === id,
    is_coLeader: team.coLeaders.has(id),
    is_lineup: team.lineup.has(id),
  };
}
