/** Percent-encodes any text, also one that was cut in the middle of an emoji. */
export function encodeText(value: unknown): string {
  return encodeURIComponent(String(value).replace(/\p{Surrogate}/gu, '\uFFFD'));
}

/** A name, key or id as one segment of a path: whatever it holds, it can't lead to another page or endpoint. */
export function pathSegment(value: string | number): string {
  const segment = encodeText(value);
  if (segment === '.' || segment === '..') throw new Error(`invalid path segment: ${segment}`);
  return segment;
}
