const CONTENT = '.txt';
let last = 0;

const files = () => require('expo-file-system') as typeof import('expo-file-system');

function folder() {
  const { Directory, Paths } = files();
  const drafts = new Directory(Paths.document, 'drafts');
  if (!drafts.exists) drafts.create();
  return drafts;
}

/**
 * Keeps a picture that lies among the phone's temporary files, or is given as a data address. The result is its name from
 * now on, since iOS moves the app's files with each new version; null when there is no room.
 */
export function keepPicture(picture: string): string | null {
  const { File } = files();
  last = Math.max(Date.now(), last + 1);
  try {
    if (picture.startsWith('data:')) {
      const name = `${last}${CONTENT}`;
      new File(folder(), name).write(picture);
      return name;
    }
    const name = `${last}.jpg`;
    new File(picture.startsWith('/') ? `file://${picture}` : picture).copySync(new File(folder(), name));
    return name;
  } catch {
    return null;
  }
}

/** What was given as a data address comes back as one, a file by its address; null when it is gone. */
export function keptPicture(name: string): string | null {
  const kept = new (files().File)(folder(), name);
  if (!kept.exists) return null;
  return name.endsWith(CONTENT) ? kept.textSync() : kept.uri;
}

/** Removes all others. */
export function dropPicturesBut(names: readonly string[]): void {
  try {
    for (const entry of folder().list()) if (!names.includes(entry.name)) entry.delete();
  } catch {
    // They go the next time.
  }
}
