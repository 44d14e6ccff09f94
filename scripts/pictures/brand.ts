import { at, blurred, dice, glow, ink, linear, type Picture, spark } from './kit';

const LEFT_BLADE = 'M8 16H29.5L61 86H39.5Z';
const RIGHT_BLADE = 'M70.5 16H92L61 86L50 61.6Z';

/** The sign of VANTORA in a box of 100 by 100: two blades folded into a V, a star rising between them. */
export function sign(): string {
  const [left, leftPaint] = linear(
    [18, 16],
    [54, 86],
    [
      [0, '#B9A8FF'],
      [0.45, '#7A5CFF'],
      [1, '#4A24F0'],
    ],
  );
  const [right, rightPaint] = linear(
    [86, 16],
    [54, 80],
    [
      [0, '#8CFFF6'],
      [0.4, '#22C9F5'],
      [0.78, '#2A5BE8'],
      [1, '#26189A'],
    ],
  );
  const [edge, edgePaint] = linear(
    [29.5, 16],
    [61, 86],
    [
      [0, '#FFFFFF', 0.75],
      [1, '#FFFFFF', 0],
    ],
  );
  return `${left}${right}${edge}
    <path d="${RIGHT_BLADE}" fill="${rightPaint}"/>
    <path d="${LEFT_BLADE}" fill="${leftPaint}"/>
    <path d="M29.5 16L61 86" stroke="${edgePaint}" stroke-width=".7" fill="none"/>
    ${spark(50, 27, 11, '#FFFFFF')}`;
}

/** The same sign in one colour, for Android's notifications and tinted icons. */
export const plainSign = (colour: string) =>
  `<path d="${RIGHT_BLADE}" fill="${colour}" opacity=".72"/><path d="${LEFT_BLADE}" fill="${colour}"/>
   ${spark(50, 27, 11, colour)}`;

const LETTERS: [width: number, path: string][] = [
  [8.6, 'M0 0L4.3 10L8.6 0'],
  [8.6, 'M0 10L4.3 0L8.6 10'],
  [7.6, 'M0 10V0L7.6 10V0'],
  [7.6, 'M0 0H7.6M3.8 0V10'],
  [10, 'M5 0A5 5 0 1 1 5 10A5 5 0 1 1 5 0Z'],
  [7.2, 'M0 10V0H4.1A2.95 2.95 0 0 1 4.1 5.9H0M3.9 5.9L7.2 10'],
  [8.6, 'M0 10L4.3 0L8.6 10'],
];
const GAP = 5.4;
const WORD_WIDTH = LETTERS.reduce((sum, [width]) => sum + width + GAP, -GAP);

/** The name in letters of our own, centred on x, `height` high. */
export function wordmark(x: number, y: number, height: number, colour: string): string {
  let left = 0;
  const letters = LETTERS.map(([width, path]) => {
    const letter = `<path d="${path}" transform="translate(${left} 0)"/>`;
    left += width + GAP;
    return letter;
  });
  const k = height / 10;
  const pen = `fill="none" stroke="${colour}" stroke-width="1.15" stroke-linejoin="miter" stroke-miterlimit="2"`;
  return at(x - (WORD_WIDTH * k) / 2, y, `<g ${pen}>${letters.join('')}</g>`, k);
}

/** Northern light: long soft streaks that lean the same way. */
function aurora(width: number, y: number, strength: number): string {
  const streak = (x: number, dy: number, long: number, wide: number, colour: string, light: number) =>
    at(x * width, y + dy * width, glow(0, 0, wide * width, long * width, colour, light * strength), 1, 24);
  return (
    streak(0.1, 0.1, 1.05, 0.34, '#3A22C8', 0.5) +
    streak(0.42, 0.02, 0.95, 0.2, ink.violet, 0.42) +
    streak(0.66, 0.12, 0.8, 0.15, '#1C8FD0', 0.3) +
    streak(0.95, -0.05, 1, 0.3, '#4A1FB4', 0.42) +
    streak(0.55, 0, 0.6, 0.05, ink.ice, 0.12)
  );
}

function stars(width: number, height: number, count: number, seed: number): string {
  const random = dice(seed);
  return Array.from({ length: count }, () => {
    const [x, y, size, light] = [random() * width, random() ** 1.3 * height, random() ** 4, random()];
    const colour = light > 0.7 ? ink.ice : ink.mist;
    return `<circle cx="${x.toFixed(1)}" cy="${y.toFixed(1)}" r="${(0.35 + size * 0.75).toFixed(2)}"
      fill="${colour}" opacity="${(0.14 + light * 0.5).toFixed(2)}"/>`;
  }).join('');
}

/** The edge of a world with the day coming up behind it. */
function horizon(width: number, y: number, radius: number, strength: number): string {
  const x = width / 2;
  const cy = y + radius;
  const [rim, rimPaint] = linear(
    [0, 0],
    [width, 0],
    [
      [0, ink.violet, 0],
      [0.22, ink.violet, 0.75],
      [0.5, '#E9FDFF', 1],
      [0.78, '#22C9F5', 0.75],
      [1, '#22C9F5', 0],
    ],
  );
  const [ground, groundPaint] = linear(
    [0, y],
    [0, y + width * 0.5],
    [
      [0, '#0B0630'],
      [0.25, '#04021A'],
      [1, ink.night],
    ],
  );
  const ring = (w: number) =>
    `<circle cx="${x}" cy="${cy}" r="${radius}" fill="none" stroke="${rimPaint}" stroke-width="${w}"/>`;
  return `${rim}${ground}
    ${glow(x, y, width * 0.95, width * 0.5, ink.violet, 0.5 * strength)}
    ${glow(x, y, width * 0.5, width * 0.2, '#22C9F5', 0.5 * strength)}
    <g opacity="${strength}">${blurred(ring(width / 22), width / 28)}${blurred(ring(width / 70), width / 110)}</g>
    <circle cx="${x}" cy="${cy}" r="${radius}" fill="${groundPaint}"/>
    <g opacity="${strength}">${ring(width / 260)}</g>
    ${glow(x, y, width * 0.22, width * 0.012, '#FFFFFF', 0.9 * strength)}`;
}

const launch = () => {
  const [width, height] = [430, 932];
  const size = 168;
  const top = 318;
  return `<rect width="${width}" height="${height}" fill="${ink.night}"/>
    ${aurora(width, 150, 0.9)}
    ${stars(width, 620, 110, 12)}
    ${horizon(width, 728, 620, 1)}
    ${glow(width / 2, top + size / 2, 190, 190, ink.violet, 0.38)}
    ${blurred(at((width - size) / 2, top, sign(), size / 100), 16)}
    ${at((width - size) / 2, top, sign(), size / 100)}
    ${wordmark(width / 2, 540, 19, '#FFFFFF')}`;
};

/** Stands behind sign-in and the first pages: the same sky, quiet enough to write on. */
const calmSky = () => {
  const [width, height] = [430, 932];
  return `<rect width="${width}" height="${height}" fill="${ink.night}"/>
    ${aurora(width, 60, 0.7)}
    ${stars(width, 700, 60, 31)}
    ${horizon(width, 868, 900, 0.42)}`;
};

const iconGround = () => {
  const [def, paint] = linear(
    [0, 0],
    [1024, 1024],
    [
      [0, '#1A0F52'],
      [0.5, '#0A0330'],
      [1, '#03010F'],
    ],
  );
  const [rim, rimPaint] = linear(
    [100, 0],
    [924, 0],
    [
      [0, ink.violet, 0],
      [0.5, '#BFF8FF', 0.9],
      [1, '#22C9F5', 0],
    ],
  );
  const arc = (w: number) =>
    `<circle cx="512" cy="2110" r="1260" fill="none" stroke="${rimPaint}" stroke-width="${w}"/>`;
  return `${def}${rim}<rect width="1024" height="1024" fill="${paint}"/>
    ${glow(300, 200, 620, 520, '#6A4DFF', 0.5)}
    ${glow(512, 860, 620, 240, '#1FA6E8', 0.42)}
    ${blurred(arc(26), 22)}
    <circle cx="512" cy="2110" r="1260" fill="#04010F"/>
    ${arc(5)}`;
};

const iconSign = (size: number, y = 0) => {
  const left = (1024 - size) / 2;
  const body = at(left, left + y, sign(), size / 100);
  return `<g opacity=".7">${blurred(body, 34)}</g>${body}`;
};

export const brand: Picture[] = [
  { file: 'onboarding/icon_splash1.jpg', width: 430, height: 932, body: launch(), quality: 84, grain: 2.2 },
  { file: 'brand/oobe_bg.png', width: 430, height: 932, body: calmSky(), scale: 2, colours: 128, grain: 1.2 },
  {
    file: 'appIcon/icon.png',
    width: 1024,
    height: 1024,
    scale: 1,
    body: iconGround() + iconSign(700, -30),
    colours: 0,
  },
  { file: 'appIcon/adaptive-icon.png', width: 1024, height: 1024, scale: 1, body: iconSign(560) },
  {
    file: 'appIcon/adaptive-icon-plain.png',
    width: 1024,
    height: 1024,
    scale: 1,
    body: at(232, 232, plainSign('#FFFFFF'), 5.6),
    colours: 16,
  },
  {
    file: 'appIcon/notification-icon.png',
    width: 96,
    height: 96,
    scale: 1,
    body: at(0, 0, plainSign('#FFFFFF'), 0.96),
  },
  { file: 'appIcon/splash-icon.png', width: 1024, height: 1024, scale: 1, body: iconSign(760) },
  { file: 'appIcon/favicon.png', width: 1024, height: 1024, scale: 48 / 1024, body: iconSign(1060) },
];
