import { crc32, deflateSync } from 'node:zlib';

/** Red, green, blue from 0 to 255, and how much it covers from 0 to 1. */
export type Colour = readonly [red: number, green: number, blue: number, cover?: number];

/** How far a point lies outside the shape (inside: below 0). The picture is 1 high; y grows downwards. */
export type Shape = (x: number, y: number) => number;

/** Paints smooth shapes and writes them as a PNG file, which every platform shows. */
export class Canvas {
  private readonly pixels: Uint8Array;
  /** The width, where the height is 1. */
  readonly ratio: number;

  constructor(
    readonly width: number,
    readonly height: number,
  ) {
    this.pixels = new Uint8Array(width * height * 4);
    this.ratio = width / height;
  }

  /** Paints the shape, or everything, in one colour or in one that depends on the place. */
  paint(shape: Shape | null, colour: Colour | ((x: number, y: number) => Colour)): this {
    const { pixels, width, height } = this;
    const colourAt = typeof colour === 'function' ? colour : () => colour;
    for (let row = 0; row < height; row += 1) {
      const y = (row + 0.5) / height;
      for (let column = 0; column < width; column += 1) {
        const x = (column + 0.5) / height;
        const inside = shape ? 0.5 - shape(x, y) * height : 1;
        if (inside <= 0) continue;
        const tint = colourAt(x, y);
        const over = Math.min(1, inside) * (tint[3] ?? 1);
        const at = (row * width + column) * 4;
        const under = ((pixels[at + 3] as number) / 255) * (1 - over);
        const sum = over + under || 1;
        for (let part = 0; part < 3; part += 1) {
          pixels[at + part] = ((tint[part] as number) * over + (pixels[at + part] as number) * under) / sum;
        }
        pixels[at + 3] = (over + under) * 255;
      }
    }
    return this;
  }

  png(): Uint8Array<ArrayBuffer> {
    const rowSize = this.width * 4;
    const rows = new Uint8Array(this.height * (rowSize + 1));
    for (let row = 0; row < this.height; row += 1) {
      const start = row * (rowSize + 1);
      // Filter 2, the difference to the row above: smooth pictures pack far better so.
      rows[start] = 2;
      for (let at = 0; at < rowSize; at += 1) {
        const above = row ? (this.pixels[(row - 1) * rowSize + at] as number) : 0;
        rows[start + 1 + at] = (this.pixels[row * rowSize + at] as number) - above;
      }
    }
    const header = Buffer.alloc(13);
    header.writeUInt32BE(this.width, 0);
    header.writeUInt32BE(this.height, 4);
    header.set([8, 6, 0, 0, 0], 8);
    const signature = Buffer.from([0x89, 0x50, 0x4e, 0x47, 0x0d, 0x0a, 0x1a, 0x0a]);
    const packed = deflateSync(rows, { level: 4 });
    return new Uint8Array(
      Buffer.concat([signature, chunk('IHDR', header), chunk('IDAT', packed), chunk('IEND', Buffer.alloc(0))]),
    );
  }
}

function chunk(type: string, data: Buffer): Buffer {
  const named = Buffer.concat([Buffer.from(type, 'latin1'), data]);
  const frame = Buffer.alloc(8);
  frame.writeUInt32BE(data.length, 0);
  frame.writeUInt32BE(crc32(named), 4);
  return Buffer.concat([frame.subarray(0, 4), named, frame.subarray(4)]);
}

export const circle =
  (centreX: number, centreY: number, radius: number): Shape =>
  (x, y) =>
    Math.hypot(x - centreX, y - centreY) - radius;

export const ring = (centreX: number, centreY: number, radius: number, thickness: number): Shape => {
  const edge = circle(centreX, centreY, radius);
  return (x, y) => Math.abs(edge(x, y)) - thickness / 2;
};

export const box =
  (centreX: number, centreY: number, width: number, height: number, corner = 0): Shape =>
  (x, y) => {
    const outX = Math.abs(x - centreX) - width / 2 + corner;
    const outY = Math.abs(y - centreY) - height / 2 + corner;
    return Math.hypot(Math.max(outX, 0), Math.max(outY, 0)) + Math.min(Math.max(outX, outY), 0) - corner;
  };

export function polygon(points: readonly (readonly [number, number])[], corner = 0): Shape {
  return (x, y) => {
    let nearest = Number.POSITIVE_INFINITY;
    let inside = false;
    let [lastX, lastY] = points.at(-1) ?? [0, 0];
    for (const [nextX, nextY] of points) {
      const sideX = lastX - nextX;
      const sideY = lastY - nextY;
      const along = ((x - nextX) * sideX + (y - nextY) * sideY) / (sideX * sideX + sideY * sideY);
      const part = Math.min(1, Math.max(0, along));
      nearest = Math.min(nearest, Math.hypot(x - nextX - sideX * part, y - nextY - sideY * part));
      if (nextY > y !== lastY > y && x < (sideX * (y - nextY)) / sideY + nextX) inside = !inside;
      lastX = nextX;
      lastY = nextY;
    }
    return (inside ? -nearest : nearest) - corner;
  };
}

/** Corners on a circle, beginning at the top; with an inner radius they make a star. */
export function star(
  centreX: number,
  centreY: number,
  corners: number,
  outer: number,
  inner?: number,
  corner = 0,
): Shape {
  const steps = inner === undefined ? corners : corners * 2;
  const points = Array.from({ length: steps }, (_, at) => {
    const radius = inner !== undefined && at % 2 ? inner : outer;
    const angle = (at / steps) * 2 * Math.PI - Math.PI / 2;
    return [centreX + Math.cos(angle) * radius, centreY + Math.sin(angle) * radius] as const;
  });
  return polygon(points, corner);
}

export const both =
  (first: Shape, second: Shape): Shape =>
  (x, y) =>
    Math.max(first(x, y), second(x, y));

export const either =
  (first: Shape, second: Shape): Shape =>
  (x, y) =>
    Math.min(first(x, y), second(x, y));

export const without =
  (first: Shape, second: Shape): Shape =>
  (x, y) =>
    Math.max(first(x, y), -second(x, y));

/** A colour by hue (0 to 360), saturation and lightness (0 to 1). */
export function colour(hue: number, saturation: number, lightness: number, cover = 1): Colour {
  const part = (offset: number) => {
    const at = (offset + hue / 30) % 12;
    const strength = saturation * Math.min(lightness, 1 - lightness);
    return 255 * (lightness - strength * Math.max(-1, Math.min(at - 3, 9 - at, 1)));
  };
  return [part(0), part(8), part(4), cover];
}

export function mix(from: Colour, to: Colour, share: number): Colour {
  const part = Math.min(1, Math.max(0, share));
  const rest = 1 - part;
  return [
    from[0] * rest + to[0] * part,
    from[1] * rest + to[1] * part,
    from[2] * rest + to[2] * part,
    (from[3] ?? 1) * rest + (to[3] ?? 1) * part,
  ];
}
