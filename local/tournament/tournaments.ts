import { clubKey, clubs } from '../club/clubs';
import { groupName } from '../core/crowd';
import { games } from '../core/games';
import { type Member, members } from '../core/members';
import { type Picture, picture } from '../core/pictures';
import { type World, worldPart } from '../core/World';
import { type Team, teams } from '../team/teams';

/** What is decided when a tournament is planned. Hours count from the start of play. */
interface Plan {
  /** "1v1" is for single players. */
  format: '1v1' | 'TvT';
  bracketType: string;
  /** Named stages make it a league. */
  stages: [stage: string, brackets: string[]][];
  /** How long before the start registration opens and closes. */
  registration: [open: number, close: number];
  /** Who checks in: nobody ("null"), anybody while registration is closed, or only after the regular time is over. */
  checkin: 'checkin' | 'waiting' | 'null';
  checkinEnd: number;
  /** Overrules what follows from the dates. */
  state: 'draft' | 'cancelled' | null;
  prize: string | null;
  ticket: string | null;
  regions: string[];
  joinCode: string | null;
  questions: [title: string, type: 'text' | 'picture'][];
  starters: number;
  bench: number;
  /** How many take part, besides those who are named. */
  crowd: number;
  /** Usernames, or the keys of teams; the leader registers a team. */
  named: string[];
  description: string;
  contacts: [type: string, value: string | null][];
  videos: [platform: string, address: string][];
}

export interface Entrant {
  id: number;
  /** Null for somebody who plays alone. */
  team: Team | null;
  players: Member[];
  starters: number[];
  registeredBy: number;
  checkedIn: Set<number>;
}

export interface Tournament extends Plan {
  id: number;
  serial: string;
  name: string;
  gameCode: string;
  /** Id of the club that holds it. */
  clubId: number;
  startAt: string;
  banner: Picture | null;
  /** Team names by place; empty until it is over. */
  standing: string[];
  entrants: Entrant[];
}

const PLAN: Plan = {
  format: 'TvT',
  bracketType: 'single',
  stages: [],
  registration: [336, 24],
  checkin: 'null',
  checkinEnd: 0,
  state: null,
  prize: null,
  ticket: 'free',
  regions: [],
  joinCode: null,
  questions: [],
  starters: 5,
  bench: 2,
  crowd: 8,
  named: [],
  description: 'Everybody who can hold a mouse is welcome.',
  contacts: [],
  videos: [],
};

type Row = [
  name: string,
  gameCode: string,
  clubKey: string,
  hours: number,
  standing?: string[] | null,
  more?: Partial<Plan>,
];

/** "hours" counts from now: above 0 it is still to come. */
const rows: Row[] = [
  [
    'Winter Open',
    'lol',
    'officialclub',
    50,
    null,
    {
      registration: [400, 2],
      bracketType: 'double',
      prize: '€ 10,000',
      regions: ['DE', 'PT', 'ES', 'FR'],
      crowd: 45,
      questions: [
        ['Shirt size', 'text'],
        ['Team photo', 'picture'],
      ],
      starters: 3,
      description:
        'Forty-five teams, five days, one final in the hall in Porto. Open to every team whose players hold a verified id.',
      contacts: [
        ['Vantora', 'vantora.team'],
        ['E-mail', 'cups@example.com'],
        ['Discord', 'chat.example.com/cups'],
        ['Link', 'example.com/winter-open'],
        ['YouTube', null],
      ],
      videos: [
        ['Youtube', 'https://www.youtube.com/watch?v=winter-final'],
        ['Twitch', 'https://www.twitch.tv/vantora/clip/last-second'],
        ['Youtube', 'https://www.youtube.com/watch?v=gone'],
        ['Twitch', 'https://www.twitch.tv/vantora'],
      ],
    },
  ],
  ['Hinterhof Cup', 'csgo', 'kellerkinder', -30, ['HinterhofHelden', 'LastBusHome']],
  ['Autumn Cup', 'lol', 'officialclub', -960, ['Nightshift', '台北風暴', 'HanoiHydra']],
  [
    'Community League, Season 7: The Long Road to the Grand Final',
    'dota2',
    'officialclub',
    -1920,
    ['AncientsOfYesterday', 'Nightshift'],
  ],
  ['Friday Night Brawl', 'pubg', 'couchlegends', -2880, ['LastBusHome', 'สายฟ้าฟาด', 'Nightshift']],
  [
    '新手交流賽',
    'lol',
    'formosagg',
    6,
    null,
    { checkin: 'waiting', checkinEnd: 7, named: ['nightshift'], regions: ['TW', 'HK'], prize: 'NT$ 5,000' },
  ],
  ['Copa Amigos', 'rocketleague', 'amigos', 170, null, { named: ['nightshift'], ticket: '2 €', bracketType: 'rr' }],
  [
    'きつね杯',
    'apex',
    'kitsune',
    26,
    null,
    {
      format: '1v1',
      registration: [200, 1],
      joinCode: 'kitsune',
      questions: [['Favourite legend', 'text']],
      regions: ['JP'],
      crowd: 12,
    },
  ],
  [
    'One against one, no excuses',
    'hearthstone',
    'retrogamers',
    0.5,
    null,
    { format: '1v1', checkin: 'checkin', named: ['kestrel'], bracketType: 'swiss', crowd: 30 },
  ],
  ['Couch Legends Invitational', 'lol', 'couchlegends', 400, null, { registration: [500, 24], named: ['taipeistorm'] }],
  ['Spring Masters', 'valorant', 'officialclub', 900, null, { prize: '$ 25,000', bracketType: 'double', crowd: 0 }],
  ['Retro Sunday', 'others', 'retrogamers', -200, ['HinterhofHelden'], { named: ['nightshift'] }],
  [
    'Frost Circuit',
    'dota2',
    'couchlegends',
    -3,
    null,
    {
      stages: [
        ['Group stage', ['Group stage, bracket A', 'Group stage, bracket B']],
        ['Play-offs', ['Play-offs']],
      ],
      named: ['nightshift'],
      prize: '₺ 40.000',
      regions: ['TR'],
    },
  ],
  ['Duel at Dawn', 'hearthstone', 'couchlegends', 30, null, { format: '1v1', registration: [200, 1], crowd: 5 }],
  ['Rained off', 'rocketleague', 'couchlegends', 72, null, { state: 'cancelled' }],
  ['Summer plans', 'lol', 'couchlegends', 2000, null, { state: 'draft', crowd: 0 }],
];

const BRACKETS = ['single', 'double', 'ffa', 'swiss', 'rr', 'racing'];

const REGIONS = [['DE', 'FR', 'ES', 'PT'], ['TW', 'HK', 'JP'], ['US', 'CA'], ['BR', 'CL'], ['AU', 'NZ'], []];

function oneOfMany(at: number, hours: number, isOver: boolean): Row {
  const name = `${groupName(at * 3)[0]} ${['Cup', 'Open', 'League', 'Clash'][at % 4]} #${1 + (at % 14)}`;
  const { code } = games[at % games.length] as (typeof games)[number];
  const standing = [at, at + 1, at + 2].map((team) => groupName(team).join(''));
  const more: Partial<Plan> = {
    format: at % 5 === 0 ? '1v1' : 'TvT',
    bracketType: BRACKETS[at % BRACKETS.length],
    ticket: at % 3 === 0 ? '5 €' : 'free',
    prize: at % 2 ? `$ ${(1 + (at % 9)) * 250}` : null,
    regions: REGIONS[at % REGIONS.length],
  };
  return [name, code, clubKey(at % 40), hours, isOver ? standing : null, more];
}

/** Tournaments that make a search worth its while: from three months ago to two months from now, and a busy evening. */
const many = [
  ...Array.from({ length: 60 }, (_, at) => oneOfMany(at, at * 61 - 2200, at * 61 < 2200)),
  ...Array.from({ length: 180 }, (_, at) => oneOfMany(60 + at, (at + 1) / 61 - 2.99, false)),
];

function createTournaments(world: World): Tournament[] {
  return [...rows, ...many].map(([name, gameCode, holder, hours, standing, more], at) => {
    const plan = { ...PLAN, ...more };
    return {
      ...plan,
      id: 901 + at,
      serial: `t8t${at + 1}`,
      name,
      gameCode,
      clubId: clubs(world).find(({ urlKey }) => urlKey === holder)?.id ?? 0,
      startAt: world.hoursAgo(-hours),
      banner: at % 4 === 1 ? null : picture(`covers/tournament-${at + 1}`),
      standing: standing ?? [],
      entrants: createEntrants(world, plan, at),
    };
  });
}

function createEntrants(world: World, { format, crowd, named, starters }: Plan, at: number): Entrant[] {
  if (format === '1v1') {
    const others = members(world).list.slice(60 + (at % 200), 60 + (at % 200) + crowd);
    return [...named.map((name) => members(world).get(name)), ...others].map((player, place) =>
      entrant(10_000 * (at + 1) + place, null, [player], [player.id], player.id),
    );
  }
  const invited = named.map((key) => teams(world).find(({ urlKey }) => urlKey === key)).filter((team) => !!team);
  // The first ones have members whom somebody signs in as: they take part where they are named.
  const others = teams(world)
    .slice(8)
    .filter(({ isEnabled }) => isEnabled);
  return [...invited, ...others.slice(0, crowd)].map((team, place) => {
    const ids = [...team.members].sort((one, other) => one - other);
    const players = ids.map((id) => members(world).byId(id)).filter((player) => !!player);
    const first = players.slice(0, starters).map(({ id }) => id);
    return entrant(10_000 * (at + 1) + place, team, players, first, team.leader);
  });
}

const entrant = (
  id: number,
  team: Team | null,
  players: Member[],
  starters: number[],
  registeredBy: number,
): Entrant => ({ id, team, players, starters, registeredBy, checkedIn: new Set() });

export const tournaments = worldPart(createTournaments);

const hoursBefore = (date: string, hours: number) => new Date(Date.parse(date) - hours * 3_600_000).toISOString();

export const datesOf = ({ startAt, registration: [open, close], checkinEnd }: Tournament) => ({
  opensAt: hoursBefore(startAt, open),
  closesAt: hoursBefore(startAt, close),
  checkinEndsAt: hoursBefore(startAt, checkinEnd),
});

/** How far it has come by now. */
export function statusOf(tournament: Tournament): string {
  const { state, standing, startAt } = tournament;
  if (state === 'cancelled') return 'cancelled';
  if (standing.length > 0) return 'completed';
  const { opensAt, closesAt } = datesOf(tournament);
  const now = new Date().toISOString();
  if (state === 'draft' || now < opensAt) return 'registration_not_open';
  if (now < closesAt) return 'registration_opened';
  return now < startAt ? 'registration_closed' : 'ongoing';
}

/** Registers a player or a team; whoever takes part already is refused by the caller. */
export function register(tournament: Tournament, by: Member, team: Team | null, players: Member[], starters: number[]) {
  const id = 1 + Math.max(10_000 * tournament.id, ...tournament.entrants.map((each) => each.id));
  tournament.entrants.unshift(entrant(id, team, players, starters, by.id));
}

export const entrantWith = ({ entrants }: Tournament, { id }: Member) =>
  entrants.find(({ players }) => players.some((player) => player.id === id));
