import { Dimensions } from 'react-native';
import { round } from './numbers';

export const getWindowWidth = () => round(Dimensions.get('window').width);
export const getWindowHeight = () => round(Dimensions.get('window').height);

type Length = number | string | null | undefined;

/** The size that fills the given bounds in the picture's own proportions; a small picture grows. */
export function calcRatioSize(width: Length, height: Length, maxWidth?: Length, maxHeight?: Length) {
  const [w, h] = [Number(width), Number(height)];
  const scales = [Number(maxWidth) / w, Number(maxHeight) / h].filter((scale) => scale > 0);
  const scale = scales.length > 0 ? Math.min(...scales) : Number.NaN;
  return { width: w * scale, height: h * scale };
}

type Priority = 'low' | 'normal' | 'high';

/** What image views take: an address, a picture of the app, or a record that has its address already. */
type Source<Uri> = string | number | { uri?: Uri; priority?: Priority } | null | undefined;

export function getImageSource(
  source: Source<string | null>,
  fallback?: Source<string>,
  priority?: Priority,
): Source<string> {
  if (!source && fallback !== undefined) return fallback;
  if (!source || typeof source !== 'string') return source as Source<string>;
  return priority ? { uri: source, priority } : { uri: source };
}

export const isSVGUri = (text: string): boolean => text.endsWith('.svg');
