type MaybeNumber = number | null | undefined;

export const DISTANCE_UNIT = { M: 'M', KM: 'KM' } as const;
type DistanceUnit = (typeof DISTANCE_UNIT)[keyof typeof DISTANCE_UNIT];

/** Halves go up, also below zero. */
export function round(x: number, digits = 2): number {
  const factor = 10 ** digits;
  return Math.round(x * factor) / factor;
}

// A missing number counts as 0 in all of these.
export const toRoundStr = (x: MaybeNumber, digits?: number) => `${round(x ?? 0, digits)}`;
export const toRankStr = (x: MaybeNumber) => `#${round(x ?? 0, 0)}`;
export const toPercentage = (x: MaybeNumber, digits?: number) => `${round(100 * (x ?? 0), digits)}%`;
export const toDiffStr = (x: MaybeNumber, digits = 0) => `${(x ?? 0) >= 0 ? '+' : ''}${round(x ?? 0, digits)}`;

export function toDistanceStr(metres: MaybeNumber, unit: DistanceUnit = DISTANCE_UNIT.M): string {
  return `${round((metres ?? 0) / (unit === DISTANCE_UNIT.KM ? 1000 : 1))}${unit}`;
}

/** Minutes and seconds, such as "2m6s". */
export function toDurationStr(seconds: MaybeNumber): string {
  const total = round(seconds ?? 0, 0);
  const minutes = Math.floor(total / 60);
  return minutes > 0 ? `${minutes}m${total % 60}s` : `${total % 60}s`;
}

const ORDINAL_ENDINGS: Readonly<Record<number, string>> = { 1: 'st', 2: 'nd', 3: 'rd' };

/** "1st", "22nd", "11th". What doesn't begin with a whole number comes back as it is. */
export function toOrdinalNumber(x: number | string): string {
  const n = Number.parseInt(`${x}`, 10);
  if (Number.isNaN(n)) return `${x}`;
  const isTeen = n % 100 > 10 && n % 100 < 14;
  return `${x}${(!isTeen && ORDINAL_ENDINGS[n % 10]) || 'th'}`;
}

/** The last `length` characters of the number, with zeros in front. */
export function zfill(x: number | string, length: number): string {
  return length > 0 ? `${'0'.repeat(length - 1)}${x}`.slice(-length) : '';
}

/** An amount with its digits in groups, such as "1,234,567.89"; empty for what is no number. */
export function moneyFormat(
  amount: number | string | null | undefined,
  decimals = 0,
  groupSize = 3,
  groupSeparator = ',',
  decimalSeparator = '.',
): string {
  const value = amount == null || amount === '' ? Number.NaN : Number(amount);
  if (Number.isNaN(value)) return '';
  const digits = clamp(Math.trunc(decimals) || 0, 0, 100);
  const [whole, fraction] = value.toFixed(digits).split('.');
  const groupEnd = new RegExp(`\\B(?=(?:\\d{${groupSize}})+$)`, 'g');
  const grouped = whole.replace(groupEnd, () => groupSeparator);
  return fraction === undefined ? grouped : `${grouped}${decimalSeparator}${fraction}`;
}

export function clamp(x: number, min: number, max: number): number {
  if (x > max) return max;
  return Math.max(x, min);
}

export const distance = (x1: number, y1: number, x2: number, y2: number) => Math.hypot(x2 - x1, y2 - y1);
export const slope = (x1: number, y1: number, x2: number, y2: number) => (y2 - y1) / (x2 - x1);
