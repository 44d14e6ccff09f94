/** A picked file is an address of the page's own ("blob:" or "data:"). */
export async function readFile(path: string): Promise<Uint8Array> {
  const response = await fetch(path);
  return new Uint8Array(await response.arrayBuffer());
}

export const fileSize = async (path: string): Promise<number> => (await (await fetch(path)).blob()).size;

void ({ readFile, fileSize } satisfies typeof import('./files'));
