import { ImageManipulator, SaveFormat } from 'expo-image-manipulator';

/** A part of a picture, in fractions of its width and height. */
export interface PicturePart {
  x: number;
  y: number;
  width: number;
  height: number;
}

const QUALITY = 0.9;

/** Cuts a part out of a picture and gives the address of the new one. It is never wider than `maxWidth` pixels. */
export async function cutPicture(uri: string, part: PicturePart, maxWidth: number): Promise<string> {
  const context = ImageManipulator.manipulate(uri);
  const whole = await context.renderAsync();
  const { width, height } = whole;
  whole.release();
  const originX = clamp(Math.round(part.x * width), width - 1);
  const originY = clamp(Math.round(part.y * height), height - 1);
  const rectangle = {
    originX,
    originY,
    width: Math.max(1, clamp(Math.round(part.width * width), width - originX)),
    height: Math.max(1, clamp(Math.round(part.height * height), height - originY)),
  };
  context.crop(rectangle);
  if (rectangle.width > maxWidth) context.resize({ width: maxWidth });
  const image = await context.renderAsync();
  const saved = await image.saveAsync({ format: SaveFormat.JPEG, compress: QUALITY });
  // Two decoded photos are too much to leave to the garbage collector.
  image.release();
  context.release();
  return saved.uri;
}

const clamp = (value: number, max: number) => Math.min(Math.max(value, 0), max);
