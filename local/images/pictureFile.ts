import { existsSync } from 'node:fs';
import { readFile } from 'node:fs/promises';
import { join } from 'node:path';
import type { Sharp } from 'sharp';
import { type Drawing, drawingOf } from './drawings';
import { photoShape } from './photos';

type File = Uint8Array<ArrayBuffer>;

const known = new Map<string, Promise<File | null>>();

/** The WebP file of that path, "avatars/kestrel" for one; null when the path names none. Made when it is first asked for. */
export function pictureFile(path: string): Promise<File | null> {
  const file = known.get(path) ?? makeFile(path);
  known.set(path, file);
  return file;
}

async function makeFile(path: string): Promise<File | null> {
  const [folder, name = ''] = path.split(/\/(.*)/s);
  if (folder === 'photos') return photoFile(name);
  if (path.startsWith('pub/media/mbg/')) return photoFile(`desk-${name}`); // A member's own cover of a game.
  if (folder === 'events') return eventFile(name);
  if (folder === 'stickers' || folder === 'rewards' || folder === 'banners') return storedFile(folder, name);
  const drawing = drawingOf(path);
  return drawing && pack(await paint(drawing));
}

const NAME = /^([a-z]+)(?:-(\d+))?$/;

/** Stickers, rewards and banners lie here as files; "cat-140" is the cat in other colours. */
async function storedFile(folder: string, name: string) {
  const [, plain = '', hue] = NAME.exec(name) ?? [];
  const file = join(__dirname, 'files', folder, `${plain}.webp`);
  if (!existsSync(file)) return null;
  return hue ? pack((await open(file)).modulate({ hue: Number(hue) })) : new Uint8Array(await readFile(file));
}

/** One of the photos as wide as banners are: "stage", or "stage-45" on another evening. */
async function eventFile(name: string) {
  const [, plain = '', hue = 0] = NAME.exec(name) ?? [];
  const file = join(__dirname, 'files', 'photos', `${plain}.jpg`);
  if (!existsSync(file)) return null;
  return pack((await open(file)).resize(800, 450).modulate({ hue: Number(hue) }));
}

async function photoFile(name: string) {
  const { file, width, height, hue } = photoShape(name);
  const view = file === 'view' && drawingOf(`covers/${name}`);
  const whole = await (view ? paint(view) : open(join(__dirname, 'files', 'photos', `${file}.jpg`)));
  return pack(whole.resize(width, height).modulate({ hue }));
}

const paint = ({ width, height, body }: Drawing): Promise<Sharp> =>
  open(Buffer.from(`<svg xmlns="http://www.w3.org/2000/svg" width="${width}" height="${height}">${body}</svg>`));

/** Most tests need no picture, and so not its library. */
const open = async (picture: string | Buffer) => (await import('sharp')).default(picture);

const pack = async (picture: Sharp): Promise<File> =>
  new Uint8Array(await picture.webp({ quality: 85, effort: 2 }).toBuffer());
