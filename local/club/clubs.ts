import type { Call } from '../core/Call';
import { crowd, groupName, someOf } from '../core/crowd';
import { games } from '../core/games';
import { type Member, members } from '../core/members';
import { type Avatar, checksum, type Picture, picture } from '../core/pictures';
import { Refusal } from '../core/Refusal';
import { signedIn } from '../core/tokens';
import { type World, worldPart } from '../core/World';

const NO_SUCH_CLUB = 'U5006';
export const NOT_ALLOWED = 'U5003';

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
  /** Asked to join by the club, without an answer so far. */
  invited: Set<number>;
  tagline: string;
  cover: Picture | null;
  banner: Picture | null;
  /** Whoever applies is a member at once. */
  isOpen: boolean;
  isFeature: boolean;
  country: string;
  language: string;
  timezone: string;
  /** The codes of the games that it plays. */
  games: string[];
  links: Record<string, { url: string; sort_no: number }>;
  rule: string;
}

type Row = [urlKey: string, name: string, gameCode: string, people: string, more?: Partial<Club>];

const crowdNames = (from: number, to: number, mark = '') =>
  crowd
    .slice(from, to)
    .map(({ username }) => username + mark)
    .join(' ');

/** The first of the people owns it; a star marks an admin, an "!" a judge, "+" a follower, "?" an applicant. */
const rows: Row[] = [
  [
    'couchlegends',
    'Couch Legends',
    'lol',
    `kestrel nightowl_ada* iris_coach! quickscope mira_sup+ gustav+ topher? ${crowdNames(0, 26)} ${crowdNames(60, 99, '?')}`,
    {
      tagline: 'Weekly scrims, bad snacks, good people.\nNew players are welcome.',
      games: ['lol', 'tft', 'valorant'],
      country: 'CA',
      timezone: 'America/Toronto',
      rule: 'Be kind. No spoilers before noon. What happens in a scrim stays in the scrim.',
      links: {
        youtube: { url: 'https://www.youtube.com/@couchlegends', sort_no: 1 },
        discord: { url: 'https://discord.gg/couchlegends', sort_no: 0 },
        email: { url: 'hello+club@couchlegends.example', sort_no: 2 },
      },
    },
  ],
  [
    'formosagg',
    'Formosa GG 電競同好會',
    'lol',
    'mei_lin chen_wei* dragon.fist kestrel vantora.team+',
    { tagline: '台灣最友善的電競社團，每週五晚上開團。', country: 'TW', language: 'zh', timezone: 'Asia/Taipei' },
  ],
  [
    'kellerkinder',
    'Kellerkinder Stuttgart',
    'csgo',
    'gustav tankred* kestrel+',
    {
      tagline: 'Seit 1999 im selben Keller, mit denselben Kabeln.',
      country: 'DE',
      language: 'de',
      timezone: 'Europe/Berlin',
      isOpen: false,
    },
  ],
  [
    'retrogamers',
    'The Society for the Preservation',
    'others',
    'old_timer kestrel* pixel-pete',
    { logo: null, cover: null, tagline: '', country: 'GB', timezone: 'Europe/London' },
  ],
  ['kitsune', 'きつね部', 'apex', 'sakura_88 aiko.plays kestrel?', { isOpen: false, country: 'JP', language: 'ja' }],
  [
    'officialclub',
    'Vantora Club',
    'others',
    `vantora.team iris_coach* kestrel mei_lin gustav newcomer+ ${crowdNames(20, 240)}`,
    {
      isOfficial: true,
      isFeature: true,
      isOpen: true,
      tagline: 'News, tournaments and a word from the people who build Vantora.',
      links: { link: { url: 'vantora.example/news', sort_no: 0 } },
    },
  ],
  ['boostcheap', 'Cheap Boosting', 'lol', 'spambot5000', { isEnabled: false }],
  [
    'amigos',
    'Amigos del Mando',
    'others',
    'lucia.mx lobo_solo silent_s rafa_lima+',
    { isOpen: true, country: 'MX', language: 'es', timezone: 'America/Mexico_City' },
  ],
  [
    'everynight',
    'The Every Night Club',
    'tft',
    `aiko.plays sakura_88* ${crowdNames(100, 117)}`,
    { isOpen: true, tagline: 'One tournament a night since the summer. Sleep is for the bracket reset.' },
  ],
];

const TAGLINES = [
  'We play to win, and laugh when we don’t.',
  'Late nights, early excuses.',
  'Training on Tuesdays, tournaments on weekends.',
  'One more round. Always one more round.',
  'For everybody who still reads the patch notes.',
];
const TIMEZONES = ['America/New_York', 'Europe/Paris', 'Asia/Tokyo', 'Australia/Sydney', 'America/Sao_Paulo'];

const clubName = (number: number) => `The ${groupName(100 + number).join(' ')}`;
/** Of one of the clubs that stand for the many. */
export const clubKey = (number: number) => clubName(number).toLowerCase().replaceAll(' ', '');

/** Clubs that make a search worth its while. */
const many = Array.from({ length: 220 }, (_, at): Row => {
  const people = someOf(at * 6, 3 + (at % 20)).map(({ username }, place) => username + (place % 4 === 1 ? '*' : ''));
  const followers = someOf(0, 5 + (at % 40) * 3).map(({ username }) => `${username}+`);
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
      invited: new Set(),
      tagline: TAGLINES[at % TAGLINES.length] ?? '',
      cover: picture(`covers/${urlKey}`),
      banner: null,
      isOpen: at % 2 === 0,
      isFeature: at % 9 === 0 && at < 48,
      country: ['US', 'FR', 'JP', 'AU', 'BR'][at % 5] ?? 'US',
      language: ['en', 'fr', 'ja', 'en', 'pt'][at % 5] ?? 'en',
      timezone: TIMEZONES[at % 5] ?? 'Europe/Paris',
      games: [gameCode],
      links: {},
      rule: '',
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

/** The club that a call is about. Ids travel as numbers or as texts. */
export function askedClub(call: Call): Club {
  const id = call.id('club_id');
  const club = clubs(call.world).find((each) => String(each.id) === id);
  if (!club) throw new Refusal(NO_SUCH_CLUB, `there is no club ${id}`);
  return club;
}

/** The same for what only the people who run a club may do. */
export function managedClub(call: Call): Club {
  const club = askedClub(call);
  if (!isManager(club, signedIn(call))) throw new Refusal(NOT_ALLOWED, 'only the owner and admins may do that');
  return club;
}

export const isManager = (club: Club, { id }: Member) => club.owner === id || club.admins.has(id);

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
