import { at, box, clipped, glow, ink, linear, type Picture } from './kit';

export type Look = { ground: [string, string]; body: [string, string]; hair: string; cut: 'short' | 'long' | 'bun' };

export const LOOKS: Record<'violet' | 'cyan' | 'rose' | 'gold' | 'blue', Look> = {
  violet: { ground: ['#4B3BD6', '#150B4A'], body: ['#E4DCFF', '#8B7BFF'], hair: '#1B0F5E', cut: 'short' },
  cyan: { ground: ['#1899C4', '#07254F'], body: ['#DDFBFF', '#52CDEB'], hair: '#05304F', cut: 'long' },
  rose: { ground: ['#C2377F', '#3A0B45'], body: ['#FFE1EE', '#FF8DB8'], hair: '#4A0D3E', cut: 'bun' },
  gold: { ground: ['#C98A3A', '#3F1D2C'], body: ['#FFF0D6', '#FFC27A'], hair: '#472016', cut: 'short' },
  blue: { ground: ['#2F6BE8', '#0A1450'], body: ['#DCE9FF', '#7FA8FF'], hair: '#0B1B5C', cut: 'long' },
};

const HAIR = {
  short: 'M30 46C28 27 38 19 51 19C64 19 72 28 70 46C67 41 65 36 61 33C52 38 40 37 35 35C33 39 32 43 30 46Z',
  long: 'M30 47C28 27 38 19 50 19C62 19 72 27 70 47C67 42 65 36 57 29C52 37 38 39 34 38C32 41 31 44 30 47Z',
  bun: 'M30 46C28 27 38 21 50 21C62 21 72 27 70 46C66 37 58 32 50 32C42 32 34 37 30 46ZM42 17A8 8 0 1 1 58 17A8 8 0 1 1 42 17Z',
};

/** What of long hair falls behind the neck. */
const FALL = 'M29 42C25 62 25 74 30 84H70C75 74 75 62 71 42Z';

/** Head and shoulders of a player with a headset, in a box of 100 by 100. */
export function player({ ground, body, hair, cut }: Look): string {
  const [back, backPaint] = linear(
    [20, 0],
    [80, 100],
    [
      [0, ground[0]],
      [1, ground[1]],
    ],
  );
  const [skin, skinPaint] = linear(
    [36, 24],
    [66, 74],
    [
      [0, body[0]],
      [1, body[1]],
    ],
  );
  const [coat, coatPaint] = linear(
    [30, 70],
    [70, 104],
    [
      [0, hair],
      [1, ground[1]],
    ],
  );
  const cup = (x: number) =>
    box(x, 39, 8, 17, 4, `fill="${ink.night}"`) + box(x + 2.4, 43, 3.2, 9, 1.6, 'fill="#9FF8FF"');
  return `${back}${skin}${coat}<rect width="100" height="100" fill="${backPaint}"/>
    ${glow(50, 38, 46, 42, '#FFFFFF', 0.2)}
    <g transform="translate(-5 -3) scale(1.1)">
    ${cut === 'long' ? `<path d="${FALL}" fill="${hair}"/>` : ''}
    <path d="M10 104C11 83 26 75 50 75C74 75 89 83 90 104Z" fill="${coatPaint}"/>
    <path d="M41 62H59V76C59 82 41 82 41 76Z" fill="${body[1]}"/>
    <path d="M41 68C46 72 54 72 59 68V63H41Z" fill="${hair}" opacity=".28"/>
    <path d="M33 42C33 29 40 24 50 24C60 24 67 29 67 42C67 58 60 69 50 69C40 69 33 58 33 42Z" fill="${skinPaint}"/>
    <path d="${HAIR[cut]}" fill="${hair}"/>
    <path d="M30 46C27 8 73 8 70 46" fill="none" stroke="${ink.night}" stroke-width="4" stroke-linecap="round"/>
    ${cup(25.5)}${cup(66.5)}
    <path d="M30 55C31 63 36 65.5 42 65.5" fill="none" stroke="${ink.night}" stroke-width="2" stroke-linecap="round"/>
    <circle cx="43" cy="65.5" r="2.2" fill="${ink.night}"/></g>`;
}

/** The same in a circle of diameter `size`, centred on x and y, with a ring of light. */
export function medallion(x: number, y: number, size: number, look: Look, ring = 1.6): string {
  const [def, paint] = linear(
    [0, 0],
    [100, 100],
    [
      [0, '#C9C0FF'],
      [0.5, ink.violet],
      [1, ink.ice],
    ],
  );
  const wide = (ring * 100) / size;
  const circle = '<circle cx="50" cy="50" r="50"/>';
  const frame = `<circle cx="50" cy="50" r="${50 + wide}" fill="none" stroke="${paint}" stroke-width="${wide}"/>`;
  return at(x - size / 2, y - size / 2, `${def}${clipped(circle, player(look))}${frame}`, size / 100);
}

export const people: Picture[] = [
  { file: 'avatar/boy.jpg', width: 100, height: 100, body: player(LOOKS.violet), quality: 86 },
];
