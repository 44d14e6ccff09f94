import { observable, runInAction } from 'mobx';
import { extractMeta } from './linkMeta';

/** What a link's card shows. */
export interface LinkRecord {
  /** What a tap opens. */
  url: string;
  title?: string | null;
  description?: string | null;
  image?: string | null;
}

const KEPT = 300;
const records = observable.map<string, LinkRecord>([], { deep: false });
const asked = new Set<string>();

/** What the page behind an address tells about itself. Until it has, and when it doesn't, there is the address alone. */
export function linkRecord(url: string): LinkRecord {
  return records.get(url) ?? { url };
}

/** Asks each page once. */
export async function loadLinkRecord(url: string): Promise<void> {
  if (asked.has(url)) return;
  if (asked.size >= KEPT) {
    asked.clear();
    runInAction(() => records.clear());
  }
  asked.add(url);
  const [meta] = await extractMeta(url);
  if (meta) runInAction(() => records.set(url, { ...meta, url }));
  else asked.delete(url); // Another card with the link may have more luck later.
}
