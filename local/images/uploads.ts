import type { Picture } from '../core/pictures';
import { type World, worldPart } from '../core/World';

const uploads = worldPart(() => new Map<string, File>());

/** Keeps a picture that came with a call; the image server gives it back. */
export function storePicture(world: World, file: File, folder = 'uploads'): Picture {
  const stored = uploads(world);
  const number = stored.size + 1;
  const uri = `${folder}/${number}`;
  stored.set(uri, file);
  return { image_id: 900_000 + number, uri, md5: `${number}`.padStart(32, '0'), title: file.name, is_default: false };
}

export const uploaded = (world: World, uri: string): File | undefined => uploads(world).get(uri);
