import { clubKey } from '../club/clubs';
import { games } from '../core/games';

/** What is decided when a tournament is planned. Hours count from the start of play. */
export interface Plan {
  /** "1v1" is for single players. */
  format: '1v1' | 'TvT';
  bracketType: string;
  /** Named stages make it a league. */
  stages: [stage: string, brackets: string[]][];
  /** How long before the start registration opens and closes. Below 0 it goes on while the first rounds are played. */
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
  /** What goes beyond the rules that follow from the rest of the plan. */
  rules: string[];
  contacts: [type: string, value: string | null][];
  videos: [platform: string, address: string][];
  /** Its picture at the image server: its game's poster when left out, none when null. */
  poster?: string | null;
}

export const PLAN: Plan = {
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
  rules: [],
  contacts: [],
  videos: [],
};

const BRACKET_RULES: Record<string, string> = {
  single: 'Whoever loses a match is out, and free to cheer for the others.',
  double: 'The first defeat leads to the lower bracket, the second one to bed.',
  ffa: 'Everybody against everybody. Alliances end with the round, friendships shouldn’t.',
  swiss: 'Nobody is out: after each round you meet somebody who has done just as well.',
  rr: 'Everybody meets everybody once. A win is worth three points, a draw one.',
  racing: 'Three heats count together. Shortcuts are allowed if you can explain them.',
};

/** The rules as the organiser publishes them. */
export const rulesOf = ({ format, bracketType, starters, bench, checkin, joinCode, rules }: Plan): string[] => [
  BRACKET_RULES[bracketType] ?? 'The organiser explains the rounds before the first one.',
  format === '1v1'
    ? 'You play alone. Advice from the sofa counts as a second player.'
    : `${starters} players start, up to ${bench} wait on the bench and look calm.`,
  ...(checkin === 'null' ? [] : ['Who hasn’t checked in gives the place to somebody who has.']),
  ...(joinCode ? ['The join code stays among friends.'] : []),
  ...rules,
];

export type Row = [
  name: string,
  gameCode: string,
  clubKey: string,
  hours: number,
  /** Team names by place, once it is over; "played" ranks all who took part. */
  standing?: string[] | 'played' | null,
  more?: Partial<Plan>,
];

/** "hours" counts from now: above 0 it is still to come. */
const TOLD: Row[] = [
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
      rules: [
        'A pause is five minutes long, also when the pizza arrives in the fourth.',
        'Coaches may speak until the first minute and after the last one.',
      ],
      contacts: [
        ['Vantora', 'vantora.team'],
        ['E-mail', 'cups@example.com'],
        ['Discord', 'chat.example.com/cups'],
        ['Link', 'example.com/winter-open'],
        ['YouTube', 'www.youtube.com/@vantora'],
      ],
      videos: [
        ['Youtube', 'https://www.youtube.com/watch?v=winter-final'],
        ['Twitch', 'https://www.twitch.tv/vantora/clip/last-second'],
        ['Youtube', 'https://www.youtube.com/watch?v=gone'],
        ['Twitch', 'https://www.twitch.tv/vantora'],
      ],
      poster: 'events/stage-45',
    },
  ],
  [
    'Hinterhof Cup',
    'csgo',
    'kellerkinder',
    -30,
    ['HinterhofHelden', 'LastBusHome'],
    {
      description: 'Gespielt wird im Keller, gejubelt im Hof. Nach 22 Uhr bitte leise jubeln.',
      rules: ['Wer die Sicherung auslöst, verliert die Runde.'],
      poster: null,
    },
  ],
  [
    'Autumn Cup',
    'lol',
    'officialclub',
    -960,
    ['Nightshift', '台北風暴', 'HanoiHydra'],
    { prize: '€ 2,000', poster: 'events/cup', description: 'Leaves fell, and so did most of the favourites.' },
  ],
  [
    'Community League, Season 7: The Long Road to the Grand Final',
    'dota2',
    'officialclub',
    -1920,
    ['AncientsOfYesterday', 'Nightshift'],
    { poster: 'events/hall', description: 'Eleven weeks, one winner, and a final that ended after the last tram.' },
  ],
  ['Friday Night Brawl', 'pubg', 'couchlegends', -2880, ['LastBusHome', 'สายฟ้าฟาด', 'Nightshift']],
  [
    '新手交流賽',
    'lol',
    'formosagg',
    6,
    null,
    {
      checkin: 'waiting',
      checkinEnd: 7,
      named: ['nightshift'],
      regions: ['TW', 'HK'],
      prize: 'NT$ 5,000',
      description: '第一次參賽也沒關係，輸了請你喝珍奶。',
      rules: ['禮貌第一，勝負第二，宵夜第三。'],
    },
  ],
  [
    'Copa Amigos',
    'rocketleague',
    'amigos',
    170,
    null,
    {
      named: ['nightshift'],
      ticket: '2 €',
      bracketType: 'rr',
      starters: 3,
      description: 'Tres contra tres, y después todos juntos a cenar.',
      rules: ['El que grita, paga las papas.'],
    },
  ],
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
      description: '部員と友だちだけの小さな大会です。',
    },
  ],
  [
    'One against one, no excuses',
    'hearthstone',
    'retrogamers',
    0.5,
    null,
    {
      format: '1v1',
      checkin: 'checkin',
      named: ['kestrel'],
      bracketType: 'swiss',
      crowd: 30,
      description: 'Your hand, your luck, your fault.',
    },
  ],
  [
    'Couch Legends Invitational',
    'lol',
    'couchlegends',
    400,
    null,
    { registration: [500, 24], named: ['taipeistorm'], description: 'You are invited. Yes, you too.' },
  ],
  [
    'Spring Masters',
    'valorant',
    'officialclub',
    900,
    null,
    { prize: '$ 25,000', bracketType: 'double', crowd: 0, poster: 'events/stage-330' },
  ],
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
      description: 'Cold hands, warm keyboards. The heating is off so that the computers can be on.',
      rules: ['Gloves are allowed, mittens are brave.'],
    },
  ],
  [
    'Duel at Dawn',
    'hearthstone',
    'couchlegends',
    30,
    null,
    {
      format: '1v1',
      registration: [200, 1],
      crowd: 5,
      description: 'Two players, one deck each, and whoever is awake at six has half won.',
      rules: ['Coffee is not doping.'],
    },
  ],
  ['Rained off', 'rocketleague', 'couchlegends', 72, null, { state: 'cancelled' }],
  ['Summer plans', 'lol', 'couchlegends', 2000, null, { state: 'draft', crowd: 0 }],
  // What is on tonight. The first two still take players.
  [
    'The Road to Northwind',
    'lol',
    'officialclub',
    -4,
    null,
    {
      registration: [336, -98],
      bracketType: 'double',
      prize: '€ 10,000',
      regions: ['DE', 'PT', 'ES', 'FR'],
      crowd: 32,
      description:
        'A qualifier every evening until Sunday. Whoever missed the first one takes the next, and whoever lost the first one too.',
      rules: ['A team may try again every evening, under the same name and with the same excuses.'],
      contacts: [['Vantora', 'vantora.team']],
      poster: 'events/stage',
    },
  ],
  [
    'First Steps Cup',
    'tft',
    'officialclub',
    -2,
    null,
    {
      format: '1v1',
      registration: [336, -74],
      bracketType: 'swiss',
      prize: 'A mug, and respect',
      crowd: 19,
      description: 'For everybody who has never played a tournament. There is a round each evening, and nobody is out.',
      rules: ['Whoever has won one before helps the others, or makes the tea.'],
      contacts: [['Vantora', 'vantora.team']],
      poster: 'events/cup',
    },
  ],
  [
    '天下第一輔助盃',
    'lol',
    'formosagg',
    -1.5,
    null,
    { regions: ['TW', 'HK'], prize: 'NT$ 8,000', crowd: 12, description: '五個輔助，沒有人想拿人頭。' },
  ],
  [
    'Feierabend-Cup',
    'csgo',
    'kellerkinder',
    -1,
    null,
    {
      ticket: 'Eine Brezel',
      regions: ['DE'],
      crowd: 6,
      description: 'Beginnt, wenn der Letzte aus der Bahn steigt. Also ungefähr.',
    },
  ],
  [
    'Taça do Último Pastel',
    'rocketleague',
    'amigos',
    -0.6,
    null,
    {
      bracketType: 'rr',
      starters: 3,
      regions: ['BR', 'PT'],
      description: 'Quem ganha come o último pastel. Quem perde também, mas frio.',
    },
  ],
];

/** What the many clubs call theirs. */
const NAMES = [
  'Lag Is No Excuse',
  'The Long Lunch Break',
  'Coupe du Canapé',
  'Last Seat Standing',
  '寝落ち杯',
  'Bring Your Own Headset',
  'Кубок последнего автобуса',
  'Copa de la Siesta',
  'Sunday League of Regrets',
  'Cúp Mất Điện',
  'One More Round Open',
  'Kahve Molası Kupası',
  'Nobody Touches the Router',
  'ถ้วยแบตหมด',
  'Kaffeepausen-Pokal',
  'The Quiet Keyboard Trophy',
  '深夜泡麵盃',
  'Left Hand Only',
  'Three Friends and a Stranger',
];
const DESCRIPTIONS = [
  'Starts on time. Ends when it ends.',
  'Small, friendly, and taken far too seriously.',
  'The winner chooses the music for a week.',
  'We had a better idea, but this one had a date.',
  'Beginners are welcome, experts are tolerated.',
];
const OWN_RULES = [
  'Screenshots settle every argument. Louder voices don’t.',
  'Cats on the keyboard count as a valid input.',
  'If your connection drops, the others wait for five minutes and tell jokes.',
  'Say hello before the match and thank you after it.',
];
const BRACKETS = ['single', 'double', 'ffa', 'swiss', 'rr', 'racing'];
const REGIONS = [['DE', 'FR', 'ES', 'PT'], ['TW', 'HK', 'JP'], ['US', 'CA'], ['BR', 'CL'], ['AU', 'NZ'], []];

/** Tournaments that make a search worth its while: from three months ago to two months from now. */
const ofManyClubs = Array.from({ length: 60 }, (_, at): Row => {
  const hours = at * 61 - 2200;
  const { code } = games[at % games.length] as (typeof games)[number];
  const more: Partial<Plan> = {
    format: at % 5 === 0 ? '1v1' : 'TvT',
    bracketType: BRACKETS[at % BRACKETS.length],
    ticket: at % 3 === 0 ? '5 €' : 'free',
    prize: at % 2 ? `$ ${((1 + (at % 9)) * 250).toLocaleString('en-US')}` : null,
    regions: REGIONS[at % REGIONS.length],
    crowd: 4 + ((at * 7) % 23),
    description: DESCRIPTIONS[at % DESCRIPTIONS.length],
    rules: [OWN_RULES[at % OWN_RULES.length] ?? ''],
    ...(at % 4 === 1 && { poster: null }),
  };
  const edition = 1 + Math.floor(at / NAMES.length);
  const name = `${NAMES[at % NAMES.length]}${edition > 1 ? ` ${edition}` : ''}`;
  return [name, code, clubKey(at % 40), hours, hours < 0 ? 'played' : null, more];
});

const NIGHTS = 180;

/** One club has played every night for half a year, and plans three more: a long list to scroll for whoever looks for it. */
const everyNight = Array.from({ length: NIGHTS }, (_, at): Row => {
  const ago = at - 3;
  const more: Partial<Plan> = {
    format: '1v1',
    bracketType: 'ffa',
    registration: [96, 1],
    crowd: 6 + ((at * 5) % 11),
    description: 'Every night at the same time. We have forgotten why, and nobody wants to be the one who stops.',
  };
  return [`Night ${NIGHTS - at}`, 'tft', 'everynight', -0.3 - ago * 24, ago > 0 ? 'played' : null, more];
});

export const PROGRAMME: readonly Row[] = [...TOLD, ...ofManyClubs, ...everyNight];
