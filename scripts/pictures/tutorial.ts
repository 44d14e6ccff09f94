import { at, bar, blurred, box, clipped, glass, glow, icon, ink, linear, type Picture, spark } from './kit';
import { LOOKS, medallion } from './people';

const SIZE = 350;
const middle = SIZE / 2;

/** A small round badge with an icon, floating over the scene. */
function bubble(x: number, y: number, r: number, name: string, from: string, to: string): string {
  const [def, paint] = linear(
    [x - r, y - r],
    [x + r, y + r],
    [
      [0, from],
      [1, to],
    ],
  );
  return `${def}${glow(x, y + r * 0.3, r * 2.1, r * 2.1, to, 0.5)}<circle cx="${x}" cy="${y}" r="${r}" fill="${paint}"/>
    <circle cx="${x}" cy="${y}" r="${r - 0.5}" fill="none" stroke="#fff" stroke-opacity=".4"/>
    ${icon(name, x, y, r * 1.1, '#fff')}`;
}

/** A picture in a post: the first light over a valley. */
function view(x: number, y: number, width: number, height: number, r: number): string {
  const [sky, skyPaint] = linear(
    [0, y],
    [0, y + height],
    [
      [0, '#2A1AA8'],
      [0.55, '#7B5CFF'],
      [0.8, '#5FD9F5'],
    ],
  );
  const hill = (top: number, colour: string, points: string) =>
    at(x, y + height * top, `<path d="M0 1V${points}L1 1Z" fill="${colour}" transform="scale(${width} ${height})"/>`);
  const scene = `<rect x="${x}" y="${y}" width="${width}" height="${height}" fill="${skyPaint}"/>
    ${glow(x + width * 0.62, y + height * 0.56, width * 0.42, height * 0.6, '#FFFFFF', 0.9)}
    <circle cx="${x + width * 0.62}" cy="${y + height * 0.56}" r="${height * 0.13}" fill="#fff"/>
    ${hill(0, '#3B2BC0', '.72L.16 .5L.28 .63L.46 .36L.66 .68L.82 .52L1 .74')}
    ${hill(0, '#1D1278', '.86L.2 .7L.36 .82L.58 .64L.8 .84L1 .7')}
    ${hill(0, '#0C0742', '.92L.24 .86L.5 .95L.76 .85L1 .93')}`;
  return sky + clipped(box(x, y, width, height, r, ''), scene);
}

const feed = () => {
  const back = (y: number, width: number, opacity: number) => {
    const x = middle - width / 2;
    return `<g opacity="${opacity}">${glass(x, y, width, 120, 18, 0.7)}
      <circle cx="${x + 22}" cy="${y + 20}" r="8" fill="${ink.lilac}" opacity=".6"/>${bar(x + 38, y + 17, 62, 6, 0.4)}</g>`;
  };
  const [x, y, width, height] = [55, 88, 240, 216];
  return `${glow(middle, 190, 175, 160, ink.violet, 0.42)}
    ${back(32, 176, 0.45)}${back(58, 208, 0.75)}
    ${blurred(box(x + 8, y + 18, width - 16, height, 22, 'fill="#02000F" opacity=".75"'), 12)}
    ${glass(x, y, width, height, 22)}
    ${medallion(x + 33, y + 32, 32, LOOKS.cyan)}
    ${bar(x + 60, y + 21, 92, 8, 0.95, '#fff')}${bar(x + 60, y + 36, 58, 6, 0.45)}
    ${icon('dots-three', x + width - 26, y + 31, 20, ink.mist, 'bold')}
    ${view(x + 14, y + 62, width - 28, 108, 12)}
    ${icon('heart', x + 28, y + 193, 19, ink.rose)}${bar(x + 42, y + 190, 22, 6, 0.6)}
    ${icon('chat-circle', x + 92, y + 193, 19, ink.ice)}${bar(x + 106, y + 190, 18, 6, 0.6)}
    ${icon('share-fat', x + width - 28, y + 193, 18, ink.mist)}
    ${bubble(298, 98, 25, 'heart', '#FF86B0', '#E01F68')}
    ${bubble(48, 250, 21, 'play', '#9BF6FF', '#1486D8')}
    ${bubble(304, 226, 17, 'game-controller', '#B9A8FF', '#4A24F0')}
    ${spark(36, 118, 9, '#fff', 0.9)}${spark(318, 300, 6, ink.ice, 0.9)}${spark(66, 322, 5, ink.lilac, 0.9)}`;
};

const network = () => {
  const [cx, cy] = [middle, 176];
  const place = (radius: number, degrees: number): [number, number] => {
    const turn = (degrees * Math.PI) / 180;
    return [cx + radius * Math.cos(turn), cy + radius * Math.sin(turn)];
  };
  const friends: [number, number, number, keyof typeof LOOKS][] = [
    [132, -58, 54, 'cyan'],
    [134, 22, 46, 'rose'],
    [128, 104, 52, 'gold'],
    [136, 196, 48, 'blue'],
  ];
  const places: [number, number, number, string, string, string][] = [
    [94, -138, 21, 'trophy', '#FFD79A', '#D97B2B'],
    [88, 62, 18, 'users-three', '#B9A8FF', '#4A24F0'],
    [138, 246, 17, 'shield-star', '#9BF6FF', '#1486D8'],
    [144, 72, 13, 'graduation-cap', '#A9C4FF', '#2F5BE0'],
  ];
  const orbit = (r: number, opacity: number, dash = '') =>
    `<circle cx="${cx}" cy="${cy}" r="${r}" fill="none" stroke="${ink.lilac}" stroke-opacity="${opacity}" stroke-dasharray="${dash}"/>`;
  const thread = ([x, y]: [number, number], strong: boolean) => {
    const [def, paint] = linear(
      [cx, cy],
      [x, y],
      [
        [0, ink.lilac],
        [1, ink.ice],
      ],
    );
    return `${def}<path d="M${cx} ${cy}L${x.toFixed(1)} ${y.toFixed(1)}" stroke="${paint}" stroke-width="${strong ? 2 : 1.2}"
      stroke-opacity="${strong ? 0.9 : 0.5}"/>`;
  };
  return `${glow(cx, cy, 175, 170, ink.violet, 0.45)}${glow(cx, cy, 90, 90, '#22C9F5', 0.28)}
    ${orbit(90, 0.4)}${orbit(134, 0.34, '2 7')}${orbit(164, 0.14)}
    ${friends.map(([r, a]) => thread(place(r, a), true)).join('')}
    ${places.map(([r, a]) => thread(place(r, a), false)).join('')}
    ${friends.map(([r, a, size, look]) => medallion(...place(r, a), size, LOOKS[look], 2)).join('')}
    ${places.map(([r, a, size, name, from, to]) => bubble(...place(r, a), size, name, from, to)).join('')}
    ${glow(cx, cy, 78, 78, ink.lilac, 0.7)}${medallion(cx, cy, 96, LOOKS.violet, 3)}
    ${spark(44, 70, 8, '#fff', 0.9)}${spark(318, 300, 6, ink.ice, 0.9)}${spark(60, 306, 5, ink.lilac, 0.9)}`;
};

const card = () => {
  const [width, height] = [196, 276];
  const stat = (x: number, name: string, colour: string) =>
    `${icon(name, x, 193, 17, colour)}${bar(x - 14, 207, 28, 6, 0.9, '#fff')}${bar(x - 10, 217, 20, 4, 0.4)}`;
  const tile = (x: number, from: string, to: string, name: string) => {
    const [def, paint] = linear(
      [x, 232],
      [x + 50, 262],
      [
        [0, from],
        [1, to],
      ],
    );
    return `${def}${box(x, 232, 50, 30, 8, `fill="${paint}"`)}${icon(name, x + 25, 247, 17, '#fff')}`;
  };
  const [badge, badgePaint] = linear(
    [84, 134],
    [112, 156],
    [
      [0, '#B9A8FF'],
      [1, '#4A24F0'],
    ],
  );
  const front = `${glass(0, 0, width, height, 20)}
    ${view(9, 9, width - 18, 78, 13)}
    ${glow(98, 92, 60, 60, ink.night, 0.8)}${medallion(98, 94, 76, LOOKS.violet, 3)}
    ${badge}<path d="M98 122L111 129.500V144.500L98 152L85 144.500V129.500Z" fill="${badgePaint}" stroke="#fff" stroke-opacity=".7"/>
    ${spark(98, 137, 7.5, '#fff')}
    ${bar(50, 160, 96, 9, 1, '#fff')}
    ${stat(42, 'sword', ink.ice)}${stat(98, 'trophy', ink.gold)}${stat(154, 'users', ink.lilac)}
    ${tile(14, '#8F7BFF', '#3A1CC4', 'game-controller')}${tile(73, '#4ADAF5', '#1558C0', 'crosshair')}
    ${tile(132, '#FF86B0', '#8E1C6E', 'lightning')}`;
  const [trail, trailPaint] = linear(
    [210, 190],
    [318, 76],
    [
      [0, ink.ice, 0],
      [1, ink.ice],
    ],
  );
  return `${glow(middle, 180, 175, 170, ink.violet, 0.45)}
    ${at(112, 30, `<g opacity=".5">${glass(0, 0, width, height, 20, 0.8)}</g>`, 0.96, 11)}
    ${at(66, 44, blurred(box(6, 16, width - 12, height - 8, 20, 'fill="#02000F" opacity=".8"'), 10), 1, -5)}
    ${at(66, 44, front, 1, -5)}
    ${trail}<path d="M262 214C300 190 318 150 312 104" fill="none" stroke="${trailPaint}" stroke-width="2" stroke-dasharray="1 6" stroke-linecap="round"/>
    ${bubble(310, 80, 27, 'paper-plane-tilt', '#9BF6FF', '#1486D8')}
    ${spark(40, 62, 9, '#fff', 0.9)}${spark(322, 250, 6, ink.ice, 0.9)}${spark(38, 270, 5, ink.lilac, 0.9)}`;
};

export const tutorial: Picture[] = [
  { file: 'onboarding/tutorial1.png', width: SIZE, height: SIZE, body: feed() },
  { file: 'onboarding/tutorial2.png', width: SIZE, height: SIZE, body: network() },
  { file: 'onboarding/tutorial3.png', width: SIZE, height: SIZE, body: card() },
];
