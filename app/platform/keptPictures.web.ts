import { readText, removeText, storedKeys, writeText } from './storage';

const PREFIX = 'DRAFT_PICTURE_';
let last = 0;
/** Addresses of the page's own, which end with it. */
const ofThisPage = new Set<string>();

export function keepPicture(picture: string): string | null {
  if (!picture.startsWith('data:')) {
    ofThisPage.add(picture);
    return picture;
  }
  last = Math.max(Date.now(), last + 1);
  const name = `${PREFIX}${last}`;
  return writeText(name, picture) ? name : null;
}

export const keptPicture = (name: string): string | null =>
  name.startsWith(PREFIX) ? readText(name) : ofThisPage.has(name) ? name : null;

export function dropPicturesBut(names: readonly string[]): void {
  for (const key of storedKeys()) if (key.startsWith(PREFIX) && !names.includes(key)) removeText(key);
}

void ({ keepPicture, keptPicture, dropPicturesBut } satisfies typeof import('./keptPictures'));
