import type * as React from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { cached, type TrackStyle, trackStyle } from './trackStyle';

/** The track forms a front-end accepts, each with what it sets across and down; {a} and {b} stand for numbers. */
export type TrackForms = readonly (readonly [form: string, across: string, down: string])[];

/** The forms that every front-end accepts. */
export const COMMON_FORMS: TrackForms = [
  ['auto', 'grow 1, shrink 1', 'grow 1, shrink 1'],
  ['minmax(auto, max-content)', 'grow 1, shrink 1', 'grow 1, shrink 1'],
  ['{a}px', 'grow 0, shrink 0, size a', 'grow 0, shrink 0, size a, basis a'],
  ['minmax({a}px, {b}fr)', 'grow b, shrink 1, min a', 'grow b, shrink 1, min a, basis a'],
  ['minmax({a}px, max-content)', 'grow 0, shrink 1, min a', 'grow 0, shrink 1, min a, basis a'],
  ['minmax({a}px, {b}px)', 'grow b, shrink 1, min a, max b', 'grow b, shrink 1, min a, basis a, max b'],
  ['minmax(auto, {b}px)', 'grow b, shrink 1, max b', 'grow b, shrink 1, max b'],
];

const NUMBER = String.raw`\d+(?:\.\d+)?`;

function formPattern(form: string) {
  const source = form
    .replace('(', String.raw`\(\s*`)
    .replace(', ', String.raw`\s*,\s*`)
    .replace(')', String.raw`\s*\)`)
    .replace(/\{(a|b)\}/g, `(?<$1>${NUMBER})`);
  return new RegExp(`^\\s*${source}\\s*$`);
}

/** Makes the function that turns track strings into the styles of their boxes. */
export function trackResolver(forms: TrackForms) {
  const patterns = forms.map(([form, across, down]) => ({ pattern: formPattern(form), across, down }));
  const resolve = cached((text, across) => {
    for (const form of patterns) {
      const match = form.pattern.exec(text);
      if (match) {
        const { a = 0, b = 0 } = match.groups ?? {};
        return trackStyle(across ? form.across : form.down, across, Number(a), Number(b));
      }
    }
    throw new Error(`${text} not support`);
  });
  return (tracks: readonly string[], across: boolean) => tracks.map((track) => resolve(track, across));
}

/** Names of the boxes, for finding them in tests and in the element inspector. */
export type BoxNames = { outer: string; row: string; cell: string; filler: string };

type TrackBoxesProps = {
  across: readonly TrackStyle[];
  down: readonly TrackStyle[];
  names: BoxNames;
  inFlow: boolean;
  outerStyle?: StyleProp<ViewStyle>;
  debug?: boolean;
  children?: React.ReactNode;
};

const POSITIONS = {
  1: { across: [''], down: [''] },
  3: { across: ['left', '', 'right'], down: ['top', '', 'bottom'] },
  5: {
    across: ['left', 'leftSpace', '', 'rightSpace', 'right'],
    down: ['top', 'topSpace', '', 'bottomSpace', 'bottom'],
  },
} as const;

function positions(count: number) {
  const found = POSITIONS[count as keyof typeof POSITIONS];
  if (!found) throw new Error('not support');
  return found;
}

/** Nested boxes that keep an element at its place in the design: fillers around the one cell that holds it. */
export function TrackBoxes({ across, down, names, inFlow, outerStyle, debug = false, children }: TrackBoxesProps) {
  const cell = [styles.cell, debug && styles.debug];
  const filler = (position: string, track: TrackStyle | undefined) => (
    <View key={position} testID={names.filler + position} style={[cell, track]} />
  );
  const rows = positions(down.length).down;
  const columns = positions(across.length).across;
  return (
    <View testID={names.outer} style={[styles.column, inFlow ? styles.inFlow : styles.absolute, outerStyle]}>
      {rows.map((row, y) =>
        row ? (
          filler(row, down[y])
        ) : (
          <View key="row" testID={names.row} style={[styles.row, down[y]]}>
            {columns.map((column, x) =>
              column ? (
                filler(column, across[x])
              ) : (
                <View key="cell" testID={names.cell} style={[cell, styles.column, across[x]]}>
                  {children}
                </View>
              ),
            )}
          </View>
        ),
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  column: { flexDirection: 'column', pointerEvents: 'box-none' },
  row: { flexDirection: 'row', pointerEvents: 'box-none' },
  cell: { position: 'relative', pointerEvents: 'box-none' },
  inFlow: { position: 'relative', flexGrow: 0, flexShrink: 0 },
  absolute: { position: 'absolute', left: 0, right: 0, top: 0, bottom: 0 },
  debug: { borderWidth: 1, borderColor: '#ff0000' },
});
