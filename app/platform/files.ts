import { File } from 'expo-file-system';

const open = (path: string) => new File(path.startsWith('/') ? `file://${path}` : path);

/** The bytes of a local file, given by its path or address. */
export const readFile = (path: string): Promise<Uint8Array> => open(path).bytes();

export const fileSize = async (path: string): Promise<number> => open(path).size ?? 0;
