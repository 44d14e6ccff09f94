/** Whether there is anything to draw: one set element of a list, or the value itself. */
export const hasChild = (x: unknown): boolean => (Array.isArray(x) ? x.some(Boolean) : Boolean(x));

/** Consecutive pieces of `size` elements; the last one may be shorter. */
export function chunk<T>(list: readonly T[], size: number): T[][] {
  const step = Math.max(1, size);
  const pieces: T[][] = [];
  for (let i = 0; i < list.length; i += step) pieces.push(list.slice(i, i + step));
  return pieces;
}

export const isOutOfBound = (index: number, list: readonly unknown[] | null | undefined): boolean =>
  !list || index < 0 || index > list.length - 1;
