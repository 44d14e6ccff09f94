import type { SharedItem } from '../platform/shareHost';

/** What was shared, as one text: words with an address in them, or an address alone. Some apps give both apart. */
export function sharedText({ text, url }: SharedItem): string | null {
  const words = text?.trim() ?? '';
  const address = url?.trim() ?? '';
  return (words.includes(address) ? words : `${words}\n${address}`.trim()) || null;
}
