import { checksum } from '../core/pictures';
import {
  both,
  box,
  Canvas,
  type Colour,
  circle,
  colour,
  either,
  mix,
  polygon,
  ring,
  type Shape,
  star,
  without,
} from './Canvas';

const WHITE: Colour = [255, 255, 255];
const NIGHT: Colour = [4, 22, 34];

/** Numbers from 0 to 1 that a name always gives in the same order. */
function dice(name: string) {
  let roll = 0;
  return () => {
    roll += 1;
    return checksum(`${name}/${roll}`) / 2 ** 32;
  };
}

const fade = (from: Colour, to: Colour) => (x: number, y: number) => mix(from, to, x * 0.35 + y * 0.75);

/** Portraits: somebody with a headset, a fox, a robot or a planet, in the member's own colours. */
function avatar(name: string): Canvas {
  const next = dice(name);
  const hue = next() * 360;
  const canvas = new Canvas(200, 200).paint(null, fade(colour(hue, 0.65, 0.5), colour(hue + 60, 0.7, 0.22)));
  const light = colour(hue + 180, 0.55, 0.8);
  const dark = colour(hue + 30, 0.6, 0.14);
  canvas.paint(circle(0.78, 0.2, 0.34), [255, 255, 255, 0.08]);
  const eyes = (y: number, size: number, tint: Colour) =>
    canvas.paint(either(circle(0.41, y, size), circle(0.59, y, size)), tint);
  switch (Math.floor(next() * 4)) {
    case 0: {
      const skin = colour(24, 0.3 + next() * 0.3, 0.3 + next() * 0.5);
      const hair = colour(next() * 60, 0.5, 0.1 + next() * 0.35);
      canvas.paint(circle(0.5, 1.08, 0.36), dark).paint(box(0.5, 0.68, 0.15, 0.22, 0.05), mix(skin, dark, 0.25));
      canvas.paint(circle(0.5, 0.4, 0.25), hair).paint(box(0.5, 0.48, 0.34, 0.38, 0.16), skin);
      canvas.paint(both(circle(0.5, 0.4, 0.25), box(0.5, 0.23, 1, 0.2)), hair);
      eyes(0.47, 0.022, dark).paint(both(ring(0.5, 0.52, 0.07, 0.018), box(0.5, 0.64, 0.3, 0.14)), dark);
      canvas.paint(both(ring(0.5, 0.4, 0.29, 0.045), box(0.5, 0.2, 1, 0.5)), light);
      return canvas.paint(either(box(0.22, 0.49, 0.09, 0.18, 0.04), box(0.78, 0.49, 0.09, 0.18, 0.04)), light);
    }
    case 1: {
      const fur = colour(hue + 180, 0.7, 0.55);
      const ears = either(
        polygon(
          [
            [0.2, 0.16],
            [0.44, 0.34],
            [0.24, 0.54],
          ],
          0.02,
        ),
        polygon(
          [
            [0.8, 0.16],
            [0.56, 0.34],
            [0.76, 0.54],
          ],
          0.02,
        ),
      );
      canvas.paint(ears, fur).paint(
        polygon(
          [
            [0.2, 0.42],
            [0.5, 0.3],
            [0.8, 0.42],
            [0.5, 0.86],
          ],
          0.04,
        ),
        fur,
      );
      canvas.paint(
        polygon(
          [
            [0.24, 0.56],
            [0.5, 0.66],
            [0.76, 0.56],
            [0.5, 0.86],
          ],
          0.02,
        ),
        WHITE,
      );
      return eyes(0.52, 0.032, dark).paint(circle(0.5, 0.83, 0.045), dark);
    }
    case 2: {
      canvas.paint(box(0.5, 0.2, 0.03, 0.2), light).paint(circle(0.5, 0.12, 0.045), light);
      canvas.paint(box(0.5, 0.53, 0.6, 0.5, 0.12), light).paint(box(0.5, 0.48, 0.46, 0.2, 0.09), dark);
      return eyes(0.48, 0.045, colour(hue + 150, 1, 0.6)).paint(box(0.5, 0.68, 0.24, 0.035, 0.015), dark);
    }
    default: {
      canvas.paint(circle(0.5, 0.52, 0.27), fade(light, colour(hue + 200, 0.6, 0.3)));
      const orbit: Shape = (x, y) =>
        Math.abs(Math.hypot(x - 0.5, (y - 0.52 + (x - 0.5) * 0.35) * 3.4) - 0.42) / 2 - 0.014;
      return canvas.paint(without(orbit, both(circle(0.5, 0.52, 0.27), box(0.5, 0.3, 1, 0.44))), WHITE);
    }
  }
}

/** Landscapes as games paint them: sky, a sun or moon, ridges one behind the other. */
function landscape(name: string, width: number, height: number): Canvas {
  const next = dice(name);
  const hue = 170 + next() * 200;
  const [high, low, shade] = [colour(hue, 0.6, 0.16), colour(hue + 40, 0.75, 0.62), colour(hue, 0.6, 0.2)];
  const canvas = new Canvas(width, height);
  const sunX = canvas.ratio * (0.2 + next() * 0.6);
  const sunY = 0.25 + next() * 0.25;
  canvas.paint(null, (x, y) => {
    const glow = Math.max(0, 1 - Math.hypot(x - sunX, y - sunY) * 1.6);
    return mix(mix(high, low, y * 1.3), WHITE, glow * glow * 0.5);
  });
  canvas.paint(circle(sunX, sunY, 0.07 + next() * 0.07), mix(low, WHITE, 0.75));
  for (let ridge = 0; ridge < 4; ridge += 1) {
    const [first, second, third] = [next() * 9, next() * 9, next() * 9];
    const tops = Float64Array.from({ length: width }, (_, column) => {
      const x = column / height;
      const hills = 0.09 * Math.sin(x * 2.1 + first) + 0.05 * Math.abs(Math.sin(x * 4.7 + second));
      return 0.5 + ridge * 0.13 - hills - 0.012 * Math.sin(x * 23 + third);
    });
    const tint = mix(mix(low, NIGHT, 0.25 + ridge * 0.22), shade, 0.3);
    canvas.paint((x, y) => ((tops[Math.floor(x * height)] ?? 0) - y) * 0.7, tint);
  }
  return canvas;
}

const symbols: readonly Shape[] = [
  star(0.5, 0.5, 5, 0.2, 0.085, 0.01),
  polygon(
    [
      [0.55, 0.26],
      [0.37, 0.54],
      [0.49, 0.54],
      [0.44, 0.75],
      [0.64, 0.45],
      [0.52, 0.45],
    ],
    0.008,
  ),
  either(
    polygon([
      [0.5, 0.28],
      [0.7, 0.48],
      [0.7, 0.58],
      [0.5, 0.4],
      [0.3, 0.58],
      [0.3, 0.48],
    ]),
    polygon([
      [0.5, 0.48],
      [0.7, 0.68],
      [0.7, 0.77],
      [0.5, 0.6],
      [0.3, 0.77],
      [0.3, 0.68],
    ]),
  ),
  without(circle(0.5, 0.5, 0.21), circle(0.58, 0.44, 0.18)),
  without(
    polygon(
      [
        [0.28, 0.34],
        [0.39, 0.5],
        [0.5, 0.28],
        [0.61, 0.5],
        [0.72, 0.34],
        [0.68, 0.68],
        [0.32, 0.68],
      ],
      0.01,
    ),
    box(0.5, 0.62, 0.5, 0.025),
  ),
  either(ring(0.5, 0.5, 0.17, 0.045), either(box(0.5, 0.5, 0.04, 0.5), box(0.5, 0.5, 0.5, 0.04))),
  either(box(0.5, 0.5, 0.42, 0.24, 0.11), either(circle(0.34, 0.58, 0.1), circle(0.66, 0.58, 0.1))),
];

const shield = polygon(
  [
    [0.17, 0.14],
    [0.5, 0.06],
    [0.83, 0.14],
    [0.8, 0.62],
    [0.5, 0.93],
    [0.2, 0.62],
  ],
  0.02,
);
const crests = [
  shield,
  star(0.5, 0.5, 6, 0.43, undefined, 0.02),
  circle(0.5, 0.5, 0.43),
  star(0.5, 0.5, 4, 0.45, undefined, 0.02),
];
const pick = <T>(from: readonly T[], share: number) => from[Math.floor(share * from.length)] as T;

/** Crests of teams and clubs, and the icons of games. */
function crest(name: string, size = 200): Canvas {
  const next = dice(name);
  const hue = next() * 360;
  const field = fade(colour(hue, 0.7, 0.5), colour(hue + 40, 0.75, 0.25));
  const canvas = new Canvas(size, size).paint(null, fade(colour(hue + 200, 0.35, 0.2), NIGHT));
  const outline = pick(crests, next());
  const symbol = pick(symbols, next());
  canvas.paint(outline, mix(colour(hue, 0.4, 0.8), WHITE, 0.3));
  return canvas.paint((x, y) => outline(x, y) + 0.03, field).paint(symbol, WHITE);
}

function gameIcon(code: string): Canvas {
  const next = dice(`game ${code}`);
  const hue = next() * 360;
  const canvas = new Canvas(160, 160).paint(null, fade(colour(hue, 0.75, 0.45), colour(hue + 50, 0.8, 0.15)));
  canvas.paint(ring(0.5, 0.5, 0.38, 0.02), [255, 255, 255, 0.35]);
  return canvas.paint(symbols[checksum(code) % symbols.length] ?? null, WHITE);
}

/** What lies around a member's picture: the middle stays free. */
function frame(name: string): Canvas {
  const number = Number(name) || 1;
  const hue = [30, 210, 190, 12, 300, 46][(number - 1) % 6] ?? 0;
  const [light, dark] = [colour(hue, 0.75, 0.65), colour(hue, 0.7, 0.32)];
  const canvas = new Canvas(240, 240).paint(ring(0.5, 0.5, 0.44, 0.075), fade(light, dark));
  canvas.paint(ring(0.5, 0.5, 0.405, 0.012), mix(light, WHITE, 0.5));
  for (let at = 0; at < number; at += 1) {
    const angle = (at / number) * 2 * Math.PI - Math.PI / 2;
    canvas.paint(star(0.5 + Math.cos(angle) * 0.44, 0.5 + Math.sin(angle) * 0.44, 4, 0.055), mix(light, WHITE, 0.7));
  }
  return canvas;
}

const METALS: Record<string, number[]> = {
  iron: [220, 0.08],
  bronze: [24, 0.5],
  silver: [210, 0.15],
  gold: [45, 0.8],
  platinum: [175, 0.4],
  diamond: [200, 0.8],
};

function badge(rank: string): Canvas {
  const [hue = checksum(rank) % 360, saturation = 0.65] = METALS[rank] ?? [];
  const canvas = new Canvas(120, 120).paint(shield, colour(hue, saturation, 0.78));
  canvas.paint((x, y) => shield(x, y) + 0.05, fade(colour(hue, saturation, 0.6), colour(hue, saturation, 0.28)));
  return canvas.paint(symbols[2] ?? null, [255, 255, 255, 0.9]);
}

function gem(name: string): Canvas {
  const hue = checksum(name) % 360;
  const outline = polygon(
    [
      [0.28, 0.2],
      [0.72, 0.2],
      [0.9, 0.42],
      [0.5, 0.86],
      [0.1, 0.42],
    ],
    0.01,
  );
  const canvas = new Canvas(120, 120).paint(outline, fade(colour(hue, 0.85, 0.75), colour(hue, 0.8, 0.35)));
  return canvas.paint(
    polygon([
      [0.36, 0.42],
      [0.64, 0.42],
      [0.5, 0.82],
    ]),
    [255, 255, 255, 0.35],
  );
}

/** Faces in a mood, on nothing. */
function sticker(code: string): Canvas {
  const next = dice(code);
  const hue = next() * 360;
  const dark = colour(hue, 0.6, 0.15);
  const canvas = new Canvas(240, 240).paint(circle(0.5, 0.5, 0.45), WHITE);
  canvas.paint(circle(0.5, 0.5, 0.41), fade(colour(hue, 0.85, 0.68), colour(hue + 25, 0.85, 0.5)));
  const size = 0.04 + next() * 0.05;
  canvas.paint(either(circle(0.35, 0.42, size), circle(0.65, 0.42, next() > 0.7 ? 0.02 : size)), dark);
  const isHappy = next() > 0.35;
  const mouth = isHappy
    ? both(circle(0.5, 0.56, 0.2), box(0.5, 0.7, 0.6, 0.24))
    : both(ring(0.5, 0.78, 0.14, 0.04), box(0.5, 0.65, 0.6, 0.14));
  return canvas.paint(mouth, dark);
}

const byFolder: Record<string, (name: string) => Canvas> = {
  avatars: avatar,
  logos: (name) => crest(name),
  covers: (name) => landscape(name, 640, 360),
  posts: (name) => landscape(name, 600, 450),
  news: (name) => landscape(name, 640, 320),
  frames: frame,
  ranks: badge,
  rewards: gem,
  stickers: sticker,
  games: (name) => {
    const [code = '', part] = name.split('/');
    return part === 'icon' ? gameIcon(code) : landscape(`game ${code}`, 640, part === 'title' ? 160 : 360);
  },
};

/** Draws the picture of that path, "avatars/kestrel" for one; null when the path names none. */
export function draw(path: string): Canvas | null {
  const at = path.indexOf('/');
  return byFolder[path.slice(0, at)]?.(path.slice(at + 1)) ?? null;
}
