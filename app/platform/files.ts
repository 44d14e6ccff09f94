import { File } from 'expo-file-system';

/** The bytes of a local file, given by its path or address. */
export function readFile(path: string): Promise<Uint8Array> {
  return new File(path.startsWith('/') ? `file://${path}` : path).bytes();
}
