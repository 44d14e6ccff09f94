import { crowd, groupName } from '../core/crowd';
import { games } from '../core/games';
import { type Member, members } from '../core/members';
import { type Avatar, checksum, type Picture, picture } from '../core/pictures';
import { type World, worldPart } from '../core/World';

export interface Club {
  id: number;
  urlKey: string;
  name: string;
  gameCode: string;
  isEnabled: boolean;
  isOfficial: boolean;
  logo: Picture | null;
  owner: number;
  admins: Set<number>;
  judges: Set<number>;
  members: Set<number>;
  followers: Set<number>;
  applicants: Set<number>;
}

type Row = [urlKey: string, name: string, gameCode: string, people: string, more?: Partial<Club>];

/** The first of the people owns it; a star marks an admin, an "!" a judge, "+" a follower, "?" an applicant. */
const rows: Row[] = [
  ['couchlegends', 'Couch Legends', 'lol', 'kestrel nightowl_ada* iris_coach! quickscope mira_sup+ gustav+ topher?'],
  ['formosagg', 'Formosa GG 電競同好會', 'lol', 'mei_lin chen_wei* dragon.fist kestrel vantora.team+'],
  ['kellerkinder', 'Kellerkinder Stuttgart', 'csgo', 'gustav tankred kestrel+'],
  ['retrogamers', 'The Society for the Preservation', 'others', 'old_timer kestrel* pixel-pete', { logo: null }],
  ['kitsune', 'きつね部', 'apex', 'sakura_88 aiko.plays kestrel?'],
  [
    'officialclub',
    'Vantora Club',
    'others',
    'vantora.team iris_coach* kestrel mei_lin gustav newcomer+',
    { isOfficial: true },
  ],
  ['boostcheap', 'Cheap Boosting', 'lol', 'spambot5000', { isEnabled: false }],
  ['amigos', 'Amigos del Mando', 'others', 'lucia.mx lobo_solo silent_s rafa_lima+'],
];

const clubName = (number: number) => `The ${groupName(100 + number).join(' ')}`;
/** Of one of the forty clubs that stand for the many. */
export const clubKey = (number: number) => clubName(number).toLowerCase().replaceAll(' ', '');

/** Clubs that make a search worth its while, the last ones large. */
const many = Array.from({ length: 40 }, (_, at): Row => {
  const people = crowd
    .slice(at * 6, at * 6 + 3 + (at % 20))
    .map(({ username }, place) => username + (place % 4 === 1 ? '*' : ''));
  const followers = crowd.slice(0, 5 + at * 3).map(({ username }) => `${username}+`);
  const { code } = games[(at * 5) % games.length] as (typeof games)[number];
  return [clubKey(at), clubName(at), code, [...people, ...followers].join(' ')];
});

function createClubs(world: World): Club[] {
  return [...rows, ...many].map(([urlKey, name, gameCode, people, more], at) => {
    const marked = (mark: RegExp) =>
      new Set(
        people
          .split(' ')
          .filter((text) => mark.test(text))
          .map((text) => members(world).get(text.replace(/[*!+?]$/, '')).id),
      );
    const joined = marked(/[^+?]$/);
    return {
      id: 801 + at,
      urlKey,
      name,
      gameCode,
      isEnabled: true,
      isOfficial: false,
      logo: picture(`logos/${urlKey}`),
      owner: [...joined][0] ?? 0,
      admins: marked(/\*$/),
      judges: marked(/!$/),
      members: joined,
      // Everybody follows the makers: the one list here that is longer than a page.
      followers: more?.isOfficial
        ? new Set(members(world).list.map(({ id }) => id))
        : new Set([...joined, ...marked(/\+$/)]),
      applicants: marked(/\?$/),
      ...more,
    };
  });
}

export const clubs = worldPart(createClubs);

export function clubAvatar(club: Club): Avatar {
  return {
    type: 'club',
    id: club.id,
    url_key: club.urlKey,
    name: club.name,
    is_enabled: club.isEnabled,
    is_vt_official: club.isOfficial,
    logo_image: club.logo,
    border: null,
    level: 1 + (checksum(club.urlKey) % 9),
  };
}

export function clubRole(club: Club, { id }: Member) {
  return {
    is_member: club.members.has(id),
    is_request: club.applicants.has(id),
    is_follower: club.followers.has(id),
    is_owner: club.owner === id,
    is_admin: club.admins.has(id),
    is_judge: club.judges.has(id),
  };
}
