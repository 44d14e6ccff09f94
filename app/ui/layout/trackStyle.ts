import type { ViewStyle } from 'react-native';

/** What one track adds to its box. Fields that a rule doesn't name stay out of the style. */
export type TrackStyle = Pick<
  ViewStyle,
  'flexGrow' | 'flexShrink' | 'flexBasis' | 'width' | 'height' | 'minWidth' | 'minHeight' | 'maxWidth' | 'maxHeight'
>;

/** The size fields of an axis: across (true) or down (false). */
export const MainKey = {
  true: { size: 'width', min: 'minWidth', max: 'maxWidth' },
  false: { size: 'height', min: 'minHeight', max: 'maxHeight' },
} as const;

const FLEX_KEY = { grow: 'flexGrow', shrink: 'flexShrink', basis: 'flexBasis' } as const;

/**
 * Turns a rule such as "grow b, shrink 1, min a" into a style; a and b are the track's own numbers.
 * Rules are written this way so that the tables below can be read, and checked, line by line.
 */
export function trackStyle(rule: string, across: boolean, a: number, b: number): TrackStyle {
  const keys: Record<string, keyof TrackStyle> = { ...FLEX_KEY, ...MainKey[`${across}`] };
  const values: Record<string, number | string> = { a, b, '100%': '100%' };
  const entries = rule.split(', ').map((part) => {
    const [field, value] = part.split(' ') as [string, string];
    return [keys[field], values[value] ?? Number(value)];
  });
  return Object.fromEntries(entries);
}

/** Remembers the answer for each key: the same few hundred track lists are drawn over and over. */
export function cached<T>(resolve: (text: string, across: boolean) => T) {
  const answers = [new Map<string, T>(), new Map<string, T>()] as const;
  return (text: string, across: boolean) => {
    const known = answers[across ? 1 : 0];
    let answer = known.get(text);
    if (answer === undefined) {
      answer = resolve(text, across);
      known.set(text, answer);
    }
    return answer;
  };
}
