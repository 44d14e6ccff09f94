import { sign, wordmark } from './brand';
import { at, bar, box, clipped, glass, glow, icon, ink, linear, type Picture, spark } from './kit';

/** A stroke with light around it, made of strokes alone: it stays even where pieces of a frame meet. */
function neon(path: string, colour: string, width: number, spread = 5, light = 0.11): string {
  const halo = Array.from({ length: spread }, (_, i) => {
    const w = width + (i + 1) * 1.7;
    return `<path d="${path}" stroke="${colour}" stroke-width="${w}" stroke-opacity="${light * (1 - i / spread)}"/>`;
  });
  return `<g fill="none" stroke-linejoin="round" stroke-linecap="round">${halo.reverse().join('')}
    <path d="${path}" stroke="${colour}" stroke-width="${width}"/></g>`;
}

/** How wide rings are, in a hundredth of the picture: at every size at least as wide as what the picture leaves free. */
const RING = 8;

/** Rings stand around a picture and are empty within: while it is missing, the page is seen there. */
const ring = (from: string, middle: string, to: string, extra = '') => {
  const [def, paint] = linear(
    [12, 4],
    [88, 96],
    [
      [0, from],
      [0.5, middle],
      [1, to],
    ],
  );
  return `${def}<circle cx="50" cy="50" r="${50 - RING / 2}" fill="none" stroke="${paint}" stroke-width="${RING}"/>${extra}`;
};

/** Two white notches, at the upper right and the lower left. */
const notches = () => {
  const notch = (turn: number) =>
    `<path d="M50 ${RING}V0" stroke="#fff" stroke-width="7" transform="rotate(${turn} 50 50)"/>`;
  return clipped('<circle cx="50" cy="50" r="50"/>', notch(45) + notch(225));
};

const clubFrame = () => {
  const [def, paint] = linear(
    [7, 0],
    [93, 100],
    [
      [0, '#9FF8FF'],
      [0.4, '#2A8BF2'],
      [0.7, ink.violet],
      [1, '#C9C0FF'],
    ],
  );
  const stroke = `fill="none" stroke="${paint}" stroke-width="${RING}"`;
  return `${def}${box(RING / 2, RING / 2, 100 - RING, 100 - RING, 9, stroke)}`;
};

const levelRing = () => {
  const [band, bandPaint] = linear(
    [20, 10],
    [130, 140],
    [
      [0, '#C9C0FF'],
      [0.3, '#7A5CFF'],
      [0.62, '#3A22C8'],
      [1, '#4ADAF5'],
    ],
  );
  const ring = (r: number, width: number, paint: string, more = '') =>
    `<circle cx="75" cy="75" r="${r}" fill="none" stroke="${paint}" stroke-width="${width}" ${more}/>`;
  const fin = (turn: number) =>
    `<g transform="rotate(${turn} 75 75)"><path d="M75 1L81 8.500H69Z" fill="#E4DCFF"/></g>`;
  return `${band}${glow(75, 75, 75, 75, ink.violet, 0.9)}<circle cx="75" cy="75" r="63" fill="${ink.deep}"/>
    ${ring(64.2, 5, bandPaint)}${ring(67.2, 0.6, '#fff', 'stroke-opacity=".55"')}
    ${ring(70.4, 1.6, ink.lilac, 'stroke-dasharray="1 4.530" stroke-opacity=".8"')}
    ${fin(0)}${fin(90)}${fin(-90)}${spark(28.6, 28.6, 4.5, '#fff')}${spark(121.4, 28.6, 4.5, '#fff')}`;
};

const levelBadge = () => {
  const [def, paint] = linear(
    [6, 2],
    [29, 33],
    [
      [0, '#8F7BFF'],
      [1, '#3A1CC4'],
    ],
  );
  const hexagon = 'M17.5 1.800L30.800 9.500V25.500L17.500 33.200L4.200 25.500V9.500Z';
  return `${def}<path d="${hexagon}" fill="${ink.deep}" stroke="${ink.deep}" stroke-width="3.4" stroke-linejoin="round"/>
    <path d="${hexagon}" fill="${paint}" stroke="#DAD4FF" stroke-width="1.200" stroke-linejoin="round"/>
    <path d="M17.5 4.600L28.400 10.900V16L6.600 16V10.900Z" fill="#fff" opacity=".12"/>`;
};

const PINK = '#FF6ED8';

/**
 * Light along a line: strokes over each other, since a blur would fade where a picture ends. Gives the strokes of a path that is
 * painted with `paint`.
 */
const softLine = (path: string, paint: string) =>
  Array.from({ length: 12 }, (_, i) => {
    const look = `stroke-width="${12 - i}" stroke-opacity="${(0.02 + 0.0022 * i * i).toFixed(3)}" stroke-linecap="round"`;
    return `<path d="${path}" fill="none" stroke="${paint}" ${look}/>`;
  }).join('');

/** Light under a bar of experience: nothing at the left, strongest where the member stands. It is drawn out to any width. */
const trackLight = () => {
  const [def, paint] = linear(
    [0, 0],
    [100, 0],
    [
      [0, PINK, 0],
      [0.5, PINK, 0.36],
      [1, PINK, 1],
    ],
  );
  return def + softLine('M-20 6H120', paint);
};

/** Its end: 15 over the bar and 10 beyond. */
const trackLightEnd = () => softLine('M-20 12.5H15', PINK) + glow(15, 12.5, 10, 10, PINK, 0.7);

/** The part of a picture that becomes a cover, drawn as wide as the window and 198 / 1128 of that high. */
const coverBand = () => {
  const [width, height] = [375, 66];
  const corner = (x: number, y: number, sx: number, sy: number) =>
    `<path d="M1.500 14V1.500H20" transform="translate(${x} ${y}) scale(${sx} ${sy})"/>`;
  const third = (x: number) => `<path d="M${x} 1V${height - 1}" stroke-width=".7" stroke-opacity=".35"/>`;
  return `<g fill="none" stroke="#fff">${third(125)}${third(250)}
    <rect x=".75" y=".75" width="${width - 1.5}" height="${height - 1.5}" stroke-width="1" stroke-opacity=".7"/>
    <g stroke-width="3">${corner(0, 0, 1, 1)}${corner(width, 0, -1, 1)}${corner(0, height, 1, -1)}${corner(width, height, -1, -1)}</g></g>`;
};

const nothingFound = () => {
  const [lens, lensPaint] = linear(
    [96, 66],
    [154, 128],
    [
      [0, '#8F7BFF', 0.5],
      [1, '#22C9F5', 0.22],
    ],
  );
  const [rim, rimPaint] = linear(
    [92, 60],
    [160, 134],
    [
      [0, '#C9C0FF'],
      [0.5, '#7A5CFF'],
      [1, '#4ADAF5'],
    ],
  );
  const row = (x: number, y: number, opacity: number) =>
    `<g opacity="${opacity}">${glass(x, y, 128, 38, 11)}<circle cx="${x + 20}" cy="${y + 19}" r="9" fill="${ink.lilac}" opacity=".75"/>
      ${bar(x + 38, y + 11, 54, 6, 0.75)}${bar(x + 38, y + 22, 34, 5, 0.4)}</g>`;
  return `${glow(110, 100, 108, 96, ink.violet, 0.34)}${lens}${rim}
    ${row(38, 34, 0.55)}${row(46, 80, 0.95)}${row(38, 126, 0.55)}
    <path d="M151 127L171 149" stroke="${ink.deep}" stroke-width="15" stroke-linecap="round"/>
    <path d="M151 127L171 149" stroke="${rimPaint}" stroke-width="9" stroke-linecap="round"/>
    <circle cx="126" cy="97" r="35" fill="#150E45" opacity=".94"/><circle cx="126" cy="97" r="35" fill="${lensPaint}"/>
    <circle cx="126" cy="97" r="35" fill="none" stroke="${rimPaint}" stroke-width="6"/>
    <path d="M103 88A25 25 0 0 1 117 73.500" fill="none" stroke="#fff" stroke-opacity=".7" stroke-width="3" stroke-linecap="round"/>
    ${icon('smiley-sad', 127, 99, 34, '#fff', 'regular')}
    ${spark(186, 52, 7, ink.lilac)}${spark(26, 106, 5, '#4ADAF5')}${spark(190, 112, 4, '#4ADAF5')}`;
};

const banner = () => `${at(0, 2, sign(), 0.6)}${wordmark(160, 24, 17, '#FFFFFF')}`;

/** Side of a border's corner piece; the sides are as wide and are drawn out between the corners. */
const CORNER = 56;

/** One border set: its upper left corner, and the same lines as they run on, seen in the left side. */
type Border = { corner: string; side: string };

const turned = (path: string) => `<g transform="matrix(0 1 1 0 0 0)">${path}</g>`;
/** Lines of a side: they begin and end far outside, so that no piece shows an end. */
const line = (x: number) => `M${x} -90V150`;

function borders(): Border[] {
  const both = (path: string) => path + turned(path);
  const [gold, goldPaint] = linear(
    [0, 0],
    [56, 56],
    [
      [0, '#FFF3D0'],
      [0.5, '#F2B75B'],
      [1, '#C9873A'],
    ],
  );
  const [plate, platePaint] = linear(
    [2, 2],
    [38, 38],
    [
      [0, '#A08CFF'],
      [0.55, '#4A2BE0'],
      [1, '#1D0F78'],
    ],
  );
  const [frost, frostPaint] = linear(
    [2, 2],
    [44, 44],
    [
      [0, '#F2FFFF'],
      [0.5, '#5FDDF5'],
      [1, '#2A5BE8'],
    ],
  );
  return [
    {
      // Twilight: a quiet violet line, brighter where it turns.
      corner: `${neon('M9 150V23A14 14 0 0 1 23 9H150', ink.violet, 1.8)}
        ${neon('M9 44V23A14 14 0 0 1 23 9H44', '#C9C0FF', 1.8, 3)}<circle cx="9" cy="50" r="1.6" fill="#C9C0FF"/>
        <circle cx="50" cy="9" r="1.6" fill="#C9C0FF"/>`,
      side: neon(line(9), ink.violet, 1.8),
    },
    {
      // Circuit: cut corners, a second track inside.
      corner: `${neon('M7 150V26L26 7H150', '#22C9F5', 1.6)}${neon('M7 38V26L26 7H38', ink.ice, 3.4, 3)}
        <path d="M12.5 150V29L29 12.500H150" fill="none" stroke="#22C9F5" stroke-opacity=".45" stroke-width=".8"/>
        <path d="M7 14V7H14Z" fill="${ink.ice}"/>`,
      side: `${neon(line(7), '#22C9F5', 1.6)}<path d="${line(12.5)}" stroke="#22C9F5" stroke-opacity=".45" stroke-width=".8"/>`,
    },
    {
      // Neon: a rose tube with a white core, open at the corner.
      corner: `${neon('M10 150V30M30 10H150', ink.rose, 3)}<path d="M10 150V31M31 10H150" stroke="#FFE1EE" stroke-width="1" fill="none"/>
        ${neon('M10 22V16A6 6 0 0 1 16 10H22', '#FF9CC4', 3, 4)}${both(neon('M15.5 44V30', '#8F5CFF', 1.2, 3))}`,
      side: `${neon(line(10), ink.rose, 3)}<path d="${line(10)}" stroke="#FFE1EE" stroke-width="1"/>`,
    },
    {
      // Victory: two gold lines and a cut stone.
      corner: `${gold}<g fill="none" stroke="#F2B75B"><path d="M7 150V33M33 7H150" stroke-width="1.800"/>
        <path d="M11.500 150V36Q13 13 36 11.500H150" stroke-width=".8" stroke-opacity=".8"/></g>
        <path d="M17 5L29 17L17 29L5 17Z" fill="#2A1608"/>
        <path d="M17 5L29 17L17 29L5 17Z" fill="none" stroke="${goldPaint}" stroke-width="2"/>
        <path d="M17 9.500L24.500 17L17 24.500L9.500 17Z" fill="${goldPaint}"/><path d="M17 9.500L24.500 17H9.500Z" fill="#fff" opacity=".5"/>
        ${both(`<path d="M7 33L10 40L7 47L4 40Z" fill="${goldPaint}"/>`)}`,
      side: `<path d="${line(7)}" stroke="#F2B75B" stroke-width="1.8"/><path d="${line(11.5)}" stroke="#F2B75B" stroke-width=".8" stroke-opacity=".8"/>`,
    },
    {
      // Frost: crystals grow from the corner along both sides.
      corner: `${frost}${neon('M8 150V8H150', '#5FDDF5', 1.6)}
        <path d="M3 3L24 7L13 13L7 24Z" fill="${frostPaint}"/><path d="M3 3L13 13L7 24Z" fill="#fff" opacity=".35"/>
        ${both(`<path d="M8 22L13 33L8 46L4.500 33Z" fill="${frostPaint}"/><path d="M8 22L8 46L4.500 33Z" fill="#fff" opacity=".4"/>`)}
        ${spark(22, 22, 5, '#fff')}`,
      side: neon(line(8), '#5FDDF5', 1.6),
    },
    {
      // Crown: a violet band held by gold, a star in its corner plate.
      corner: `${plate}${gold}<path d="M4 150V4H150V13H13V150Z" fill="#3A22C8"/>
        <path d="M4 150V4H150M13 150V13H150" fill="none" stroke="#F2B75B" stroke-width="1.200"/>
        <path d="M2 2H32L37 8L30 16H22L16 22V30L8 37L2 32Z" fill="${platePaint}" stroke="${goldPaint}" stroke-width="1.500" stroke-linejoin="round"/>
        ${spark(12.5, 12.5, 7.5, '#fff')}${both('<circle cx="8.5" cy="46" r="2" fill="#FFE3AE"/>')}`,
      side: `<rect x="4" y="-90" width="9" height="240" fill="#3A22C8"/>
        <path d="${line(4)}M13 -90V150" stroke="#F2B75B" stroke-width="1.2"/>`,
    },
  ];
}

/** Eight pieces of each set: corners keep their size, sides are stretched and so are only a few points long. */
function borderPieces(): Picture[] {
  const mirrorX = `matrix(-1 0 0 1 ${CORNER} 0)`;
  const mirrorY = `matrix(1 0 0 -1 0 ${CORNER})`;
  const piece = (body: string, transform: string) => `<g transform="${transform}">${body}</g>`;
  const short = 4;
  return borders().flatMap(({ corner, side }, set) =>
    (
      [
        ['left_top', corner, CORNER, CORNER],
        ['right_top', piece(corner, mirrorX), CORNER, CORNER],
        ['left_bottom', piece(corner, mirrorY), CORNER, CORNER],
        ['right_bottom', piece(corner, `matrix(-1 0 0 -1 ${CORNER} ${CORNER})`), CORNER, CORNER],
        ['left', side, CORNER, short],
        ['right', piece(side, mirrorX), CORNER, short],
        ['top', turned(side), short, CORNER],
        ['bottom', piece(turned(side), mirrorY), short, CORNER],
      ] as const
    ).map(([name, body, width, height]) => ({
      file: `cardBorder/card_border_${set}_${name}.png`,
      width,
      height,
      body,
    })),
  );
}

export const frames: Picture[] = [
  { file: 'avatar/user_avatar_bg.png', width: 100, height: 100, body: ring('#C9C0FF', '#6A4DFF', '#35DDF5') },
  {
    file: 'avatar/team_avatar_bg.png',
    width: 100,
    height: 100,
    body: ring('#5FF0FF', '#2A6BE8', '#8F5CFF', notches()),
  },
  { file: 'avatar/club_avatar_bg.png', width: 100, height: 100, body: clubFrame() },
  { file: 'avatar/avatar_circle_background.png', width: 150, height: 150, body: levelRing() },
  { file: 'avatar/level_background.png', width: 35, height: 35, body: levelBadge() },
  { file: 'progress/progress_shadow_pink_middle.png', width: 100, height: 12, body: trackLight(), colours: 0 },
  { file: 'progress/shadow_slider_track.png', width: 25, height: 25, body: trackLightEnd(), colours: 0 },
  { file: 'cover/cover_overlay.png', width: 375, height: 66, body: coverBand() },
  { file: 'list/no_data.png', width: 220, height: 200, body: nothingFound() },
  { file: 'brand/logo.png', width: 61, height: 61, body: at(0, 0, sign(), 0.61) },
  { file: 'brand/logo_banner.png', width: 260, height: 64, body: banner() },
  ...borderPieces(),
];
