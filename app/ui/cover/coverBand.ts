import type { PicturePart } from '../../platform/cropping';

/** Covers are this large wherever they are shown. */
const COVER = { width: 1128, height: 198 };

export const COVER_WIDTH = COVER.width;

/** Height of the band that becomes the cover, in a square of this side. */
export function bandHeight(side: number): number {
  'worklet';
  return (side * COVER.height) / COVER.width;
}

/** The band lies this far below the square's top at most. */
export function holdBand(offset: number, side: number): number {
  'worklet';
  return Math.min(Math.max(offset, 0), side - bandHeight(side));
}

/** The band's part of the picture, from the square's part of it. */
export const bandPart = (square: PicturePart, offset: number, side: number): PicturePart => ({
  x: square.x,
  y: square.y + (square.height * holdBand(offset, side)) / side,
  width: square.width,
  height: (square.height * bandHeight(side)) / side,
});
