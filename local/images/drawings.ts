import { sign } from '../../scripts/pictures/brand';
import { at, blurred, box, glow, icon, linear, dice as rolls } from '../../scripts/pictures/kit';
import { player } from '../../scripts/pictures/people';
import { checksum } from '../core/pictures';

/** A picture of this world that no file holds: the same name always gives the same one. */
export interface Drawing {
  width: number;
  height: number;
  /** SVG elements in a box of that size. */
  body: string;
}

type Pair = readonly [from: string, to: string];

const GROUNDS: readonly Pair[] = [
  ['#2BB8DE', '#0A1F5C'],
  ['#F6C05F', '#5E1F2B'],
  ['#55A4FF', '#2D1175'],
  ['#9A83FF', '#2A1180'],
  ['#FF9064', '#43123F'],
  ['#FF6496', '#3B0C5E'],
  ['#43D68D', '#0B2C4E'],
  ['#6660FF', '#0D0736'],
  ['#E36BEB', '#35106B'],
  ['#8FE3C4', '#123A63'],
];
const SKINS: readonly Pair[] = [
  ['#FBE3D3', '#E5AE8E'],
  ['#F4D2B5', '#D39C76'],
  ['#E0B088', '#B07A52'],
  ['#C0885F', '#8A5636'],
  ['#93603F', '#5E3A25'],
];
const HAIR = ['#11101E', '#1D1233', '#150B1C', '#2C1A10', '#5A2C14', '#A2351B', '#F2BF4C', '#3A1027', '#7DEBF5'];
const CUTS = ['short', 'long', 'bun', 'short', 'long'] as const;
const PETS = ['cat', 'dog', 'ghost', 'alien', 'robot', 'rabbit', 'bird', 'skull', 'fish', 'butterfly'];

const pick = <T>(from: readonly T[], share: number) => from[Math.floor(share * from.length)] as T;

/** Numbers from 0 to 1 that a name always gives in the same order. */
const dice = (name: string) => rolls(checksum(name));

/** A gradient from the upper left to `end`: its definition, and how to paint with it. */
const shade = ([from, to]: Pair, end: [x: number, y: number]) =>
  linear([0, 0], end, [
    [0, from],
    [1, to],
  ]);

/** The whole picture in a gradient, from corner to corner unless it ends elsewhere. */
const ground = (colours: Pair, width: number, height: number, end: [x: number, y: number] = [width, height]) => {
  const [gradient, fill] = shade(colours, end);
  return gradient + box(0, 0, width, height, 0, `fill="${fill}"`);
};

/** How the member looks whom one signs in as first. */
const KESTREL: Parameters<typeof player>[0] = {
  ground: ['#2BB8DE', '#0A1F5C'],
  body: ['#F4D2B5', '#D39C76'],
  hair: '#1D1233',
  cut: 'short',
};

/** The makers and their club show their mark. */
const makers = (): Drawing => ({
  width: 300,
  height: 300,
  body: ground(['#2A1B7A', '#06001E'], 300, 300) + glow(150, 130, 150, 130, '#7A5CFF', 0.5) + at(48, 52, sign(), 2.04),
});

/** Players with a headset, and some who would rather be an animal. */
function avatar(name: string): Drawing {
  if (name === 'vantora.team') return makers();
  const next = dice(name);
  const colours = pick(GROUNDS, next());
  const isPet = next() < 0.14;
  const person = () => {
    const look = { body: pick(SKINS, next()), hair: pick(HAIR, next()), cut: pick(CUTS, next()) };
    return player(name === 'kestrel' ? KESTREL : { ...look, ground: [...colours], body: [...look.body] });
  };
  const pet = () =>
    ground(colours, 100, 100) + glow(50, 45, 50, 50, '#FFF', 0.35) + icon(pick(PETS, next()), 50, 52, 62, '#FFF');
  return { width: 300, height: 300, body: at(0, 0, isPet ? pet() : person(), 3) };
}

const CRESTS: readonly [light: string, ...dark: Pair][] = [
  ['#FF8A5C', '#B01F54', '#3A0A2C'],
  ['#6FE0FF', '#2E66E8', '#0A1450'],
  ['#A78BFF', '#5B24D6', '#170A4C'],
  ['#FFC869', '#C2602A', '#3A1410'],
  ['#7FEBAE', '#0F8F7E', '#062F33'],
  ['#F48CF0', '#8A24D8', '#2A0A4E'],
  ['#FF7DA8', '#D01F63', '#3D0830'],
  ['#D7E3FF', '#5C6FB0', '#161B3E'],
];
/** Outlines in a box of 100 by 100. */
const SHIELDS = [
  'M50 10L87 30V70L50 90L13 70V30Z',
  'M50 9L85 19V50C85 72 68 85 50 92C32 85 15 72 15 50V19Z',
  'M50 8L92 50L50 92L8 50Z',
  'M22 17H78L91 50L78 83H22L9 50Z',
  'M50 10A40 40 0 1 1 49.9 10Z',
];
const SIGNS = (
  'flame bird ghost crown-simple tree planet lightning cat sword skull rocket anchor snowflake ' +
  'moon-stars fish mountains paw-print feather castle-turret alien horse spade'
).split(' ');

/** Crests of teams and clubs. */
function crest(name: string): Drawing {
  if (name === 'officialclub') return makers();
  const next = dice(name);
  const [light, middle, dark] = pick(CRESTS, next());
  const [edge, edgePaint] = shade([light, middle], [100, 100]);
  const [sign, signPaint] = shade([light, middle], [256, 256]);
  const outline = `fill="${dark}" stroke="${edgePaint}" stroke-width="5" stroke-linejoin="round"`;
  const body = `${ground([middle, dark], 100, 100)}${edge}${sign}<path d="${pick(SHIELDS, next())}" ${outline}/>`;
  return { width: 300, height: 300, body: at(0, 0, body + icon(pick(SIGNS, next()), 50, 50, 42, signPaint), 3) };
}

/** Sky above, light at the horizon, the nearest hills. */
const EVENINGS: readonly (readonly [string, string, string])[] = [
  ['#3D1040', '#C2447F', '#22162F'],
  ['#123E3C', '#4A76BE', '#0D2A36'],
  ['#141038', '#8B3FB8', '#10173A'],
  ['#1E1048', '#A03CBC', '#101838'],
  ['#3E0F2E', '#CE4860', '#261628'],
  ['#0C1B4A', '#3FA0D8', '#0A1838'],
  ['#2A1608', '#E08A4A', '#26121C'],
  ['#08302C', '#3FB88C', '#06232B'],
];

const mix = (from: string, to: string, share: number) => {
  const part = (colour: string, at: number) => Number.parseInt(colour.slice(at, at + 2), 16);
  return `rgb(${[1, 3, 5].map((at) => Math.round(part(from, at) * (1 - share) + part(to, at) * share)).join()})`;
};

/** A line of hills from the left to the right, and the ground below it; with sharp `peaks` they are mountains. */
function hills(next: () => number, width: number, height: number, top: number, rise: number, peaks = 0): string {
  const waves = [1.3, 2.9, 6.1, 13].map((length, at) => [length, next() * 9, 0.62 / 1.9 ** at] as const);
  const count = peaks || 80;
  const points = Array.from({ length: count + 1 }, (_, step) => {
    const x = ((step + (peaks ? next() * 0.7 : 0)) / count) * width;
    const wave = waves.reduce(
      (sum, [length, start, share]) => sum + Math.sin((x / height) * length + start) * share,
      0,
    );
    const lift = peaks ? next() * 2 - 1 + wave * 0.4 : wave;
    return `L${(step === count ? width : step && x).toFixed(1)} ${((top - lift * rise) * height).toFixed(1)}`;
  });
  return `M0 ${height}${points.join('')}L${width} ${height}Z`;
}

/** The covers of cards, teams and tournaments: an evening behind four lines of hills. */
function landscape(name: string): Drawing {
  const [width, height] = [800, 450];
  const next = dice(name);
  const [sky, light, near] = pick(EVENINGS, next());
  const [x, y] = [width * (0.2 + next() * 0.6), height * (0.2 + next() * 0.2)];
  const lines = [0, 1, 2, 3].map((line) => {
    const shape = hills(next, width, height, 0.44 + line * 0.15, 0.11);
    return `<path d="${shape}" fill="${mix(light, near, 0.3 + line * 0.23)}"/>`;
  });
  const moon = `<circle cx="${x}" cy="${y}" r="${height * 0.1}" fill="${mix(light, '#FFFFFF', 0.8)}"/>`;
  const evening = ground([sky, light], width, height, [0, height * 0.6]);
  const body = evening + glow(x, y, height * 0.5, height * 0.5, '#FFF', 0.6) + moon + lines.join('');
  return { width, height, body };
}

const GAMES: Record<string, readonly [sign: string, light: string, dark: string]> = {
  lol: ['sword', '#FF6A3D', '#3A0A30'],
  dota2: ['shield-chevron', '#7BEFAE', '#06303C'],
  pubg: ['crosshair', '#3FD4FF', '#0A1270'],
  csgo: ['target', '#FFC66E', '#4A1444'],
  valorant: ['lightning', '#FF6C8F', '#3C0846'],
  overwatch: ['planet', '#B08CFF', '#210A78'],
  apex: ['mountains', '#FF9C6B', '#4A0F2A'],
  rainbow6: ['hexagon', '#8FB8FF', '#101C5A'],
  rocketleague: ['soccer-ball', '#5CE8E0', '#0A2C66'],
  hearthstone: ['cards-three', '#FFD36E', '#5A2A0A'],
  tft: ['crown-simple', '#E79BFF', '#3A0C6E'],
  minecraft: ['cube', '#A6EC6C', '#0C3E30'],
};

/** The sign of a game over its mountains; as an icon the sign alone. */
function game(path: string): Drawing {
  const [code = '', part] = path.split('/');
  const [sign, light, dark] = GAMES[code] ?? ['game-controller', '#A5A8FF', '#1A1660'];
  if (part === 'icon')
    return { width: 160, height: 160, body: ground([light, dark], 160, 160) + icon(sign, 80, 80, 92, '#FFF') };

  const [width, height] = part === 'cover' ? [296, 412] : part === 'title' ? [640, 160] : [800, 450];
  const next = dice(`game ${code}`);
  const lines = [0, 1, 2, 3].map((line) => {
    const shape = hills(next, width, height, 0.5 + line * 0.14, 0.05, Math.round((width / height) * 18));
    return `<path d="${shape}" fill="${dark}" opacity="${0.4 + line * 0.18}"/>`;
  });
  const [x, y, size] = [width / 2, height * 0.37, Math.min(width, height) * 0.58];
  const shadow = [3, 6, 9].map((down) => `<g opacity="0.16">${icon(sign, x, y + down, size + down, dark)}</g>`);
  const sky = ground([mix(dark, light, 0.4), light], width, height, [0, height * 0.5]);
  const body =
    sky + glow(x, y, size, size, '#FFF', 0.35) + lines.join('') + shadow.join('') + icon(sign, x, y, size, '#FFF');
  return { width, height, body };
}

/**
 * What a tournament or an article shows that has no photo, "lol-7": the sign of its game, or any other sign of the icon
 * set, in the lights of a stage.
 */
function poster(name: string): Drawing {
  const [, subject = '', other = ''] = /^(.*?)(?:-(\d+))?$/.exec(name) ?? [];
  const [width, height] = [800, 450];
  const next = dice(`poster ${name}`);
  const [, light, dark] = GAMES[subject] ?? ['', ...pick(GROUNDS, next())];
  const sign = GAMES[subject]?.[0] ?? (subject === 'others' ? 'game-controller' : subject);
  const x = width / 2;
  const beams = Array.from({ length: 7 }, (_, at) => {
    const [top, foot] = [x + (at - 3) * 88, x + (at - 3) * 190 + (next() - 0.5) * 50];
    const [fall, paint] = linear(
      [0, 0],
      [0, height * 0.75],
      [
        [0, '#FFFFFF', 0.42],
        [1, '#FFFFFF', 0],
      ],
    );
    return `${fall}<path d="M${top - 7} 0H${top + 7}L${foot + 42} 340H${foot - 42}Z" fill="${paint}"/>`;
  });
  const lines = [0, 1, 2].map((line) => {
    const shape = hills(next, width, height, 0.54 + line * 0.15, 0.07, 26);
    return `<path d="${shape}" fill="${mix(light, dark, 0.6 + line * 0.2)}"/>`;
  });
  const paper = Array.from({ length: 34 }, () => {
    const turn = `rotate(${Math.round(next() * 90)} ${(next() * width).toFixed()} ${(next() * height).toFixed()})`;
    const [left, top] = [(next() * width).toFixed(), (next() * height).toFixed()];
    return `<rect x="${left}" y="${top}" width="7" height="4" fill="${pick(['#FFF', light, '#FFC978'], next())}" transform="${turn}"/>`;
  });
  const turn = Number(other) % 3 === 1 ? -8 : Number(other) % 3 === 2 ? 8 : 0;
  const body =
    ground([mix(dark, light, 0.1), mix(dark, light, 0.62)], width, height, [0, height * 0.6]) +
    glow(x, height * 0.3, 300, 220, light, 0.8) +
    lines[0] +
    beams.join('') +
    lines.slice(1).join('') +
    `<g opacity="0.75">${paper.join('')}</g>` +
    blurred(icon(sign, x, height * 0.5, 214, dark), 9) +
    `<g transform="rotate(${turn} ${x} ${height * 0.47})">${icon(sign, x, height * 0.47, 200, '#FFF')}</g>`;
  return { width, height, body };
}

const RANKS: Record<string, Pair> = {
  unranked: ['#7C7F95', '#3A3C52'],
  iron: ['#8D93A5', '#474C60'],
  bronze: ['#D79A6A', '#7A4526'],
  silver: ['#DDE6F2', '#8390A8'],
  gold: ['#E8C24E', '#94700F'],
  platinum: ['#6FE3CF', '#1C7F84'],
  diamond: ['#4FB4E8', '#146A9E'],
  master: ['#C38BFF', '#6A2BC4'],
  grandmaster: ['#FF7A6E', '#A8203E'],
  challenger: ['#FFE08A', '#2A78D8'],
};

/** The higher the rank, the more chevrons. */
function badge(rank: string): Drawing {
  const known = Object.keys(RANKS);
  const place = known.indexOf(rank);
  const colours = RANKS[rank] ?? pick(Object.values(RANKS).slice(2), dice(rank)());
  const chevrons = place < 0 ? 1 + (checksum(rank) % 3) : Math.ceil(place / 3);
  const [fill, fillPaint] = shade(colours, [120, 120]);
  const bars = Array.from({ length: chevrons }, (_, bar) => {
    const y = 62 + (bar - (chevrons - 1) / 2) * 20;
    return `<path d="M36 ${y + 10}L60 ${y - 10}L84 ${y + 10}" fill="none" stroke="#FFF" stroke-opacity="0.9" stroke-width="10"/>`;
  });
  const outline = `fill="${fillPaint}" stroke="${mix(colours[0], '#FFFFFF', 0.45)}" stroke-width="6"`;
  const shield = `<path d="M60 6L101 19L96 79L60 114L24 79L19 19Z" ${outline}/>`;
  return { width: 120, height: 120, body: fill + shield + bars.join('') };
}

const FRAMES: readonly (readonly [string, string, string])[] = [
  ['#F3D9B8', '#B4773F', '#6B3C1E'],
  ['#E6ECF8', '#8B97B4', '#4D5878'],
  ['#E2FCFF', '#5FD9F5', '#2F7BFF'],
  ['#FFD9A0', '#FF7A3D', '#D01F4E'],
  ['#C9C0FF', '#5E55FF', '#45B8FF'],
  ['#FFF3C4', '#FFC24A', '#E0781E'],
];

/** What lies around a member's picture, with a place for the level. The middle stays free. */
function frame(name: string): Drawing {
  const number = Number(name) || 1;
  const [light, middle, deep] = FRAMES[(number - 1) % FRAMES.length] as (typeof FRAMES)[number];
  const [rim, rimPaint] = linear(
    [30, 15],
    [115, 130],
    [
      [0, light],
      [0.45, middle],
      [1, deep],
    ],
  );
  const ring = (width: number, more: string) =>
    `<rect x="20.5" y="17" width="105" height="105" rx="41" fill="none" stroke-width="${width}" ${more}/>`;
  const wing = 'M3 44L15 52V86L3 94L9 69Z';
  const fin = 'M27 112L51 124L39 128Z';
  const both = (path: string) =>
    `<path d="${path}" fill="${rimPaint}"/><path d="${path}" fill="${rimPaint}" transform="translate(146) scale(-1 1)"/>`;
  const body = `${rim}${blurred(ring(7, `stroke="${middle}" stroke-opacity="0.75"`), 3.5)}${ring(4.5, `stroke="${rimPaint}"`)}
    ${number % 3 === 1 ? '' : both(wing)}${both(fin)}<path d="M73 3L80 14H66Z" fill="#FFF"/>
    <path d="M73 104L88 112.500V129.500L73 138L58 129.500V112.500Z" fill="${mix(middle, '#1E0A66', 0.45)}" stroke="${light}" stroke-width="2"/>`;
  return { width: 438, height: 438, body: at(0, 0, body, 3) };
}

const ROLES: Record<string, string> = {
  Top: 'shield',
  Jungle: 'tree',
  Mid: 'arrows-out-line-vertical',
  Bottom: 'crosshair',
  Support: 'first-aid',
  '1': 'shield',
  '2': 'arrows-out-line-vertical',
  '3': 'first-aid',
};

/** Where somebody plays, as a sign on no ground. */
const role = (name: string): Drawing => ({
  width: 96,
  height: 96,
  body: icon(ROLES[name] ?? 'sword', 48, 48, 92, '#A79DFF', 'duotone'),
});

/** A character of a game. */
function champion(name: string): Drawing {
  const next = dice(`champion ${name}`);
  const sign = icon(pick(SIGNS, next()), 78, 78, 84, '#FFF');
  return { width: 156, height: 156, body: ground(pick(GROUNDS, next()), 156, 156) + sign };
}

const byFolder: Record<string, (name: string) => Drawing> = {
  avatars: avatar,
  logos: crest,
  covers: landscape,
  frames: frame,
  ranks: badge,
  games: game,
  posters: poster,
  roles: role,
  champions: champion,
  // What stands for the pictures of a club that has none.
  pub: (name) => (name.includes('cover') ? landscape(name) : crest(name)),
};

/** The picture of that path, "avatars/kestrel" for one; null when the path names none. */
export function drawingOf(path: string): Drawing | null {
  const slash = path.indexOf('/');
  return byFolder[path.slice(0, slash)]?.(path.slice(slash + 1)) ?? null;
}
