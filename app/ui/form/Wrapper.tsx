import type * as React from 'react';
import { type StyleProp, StyleSheet, View, type ViewProps, type ViewStyle } from 'react-native';
import { Touchable, type TouchableProps } from '../buttons/Touchable';
import { color, space, TOUCH_SIZE } from '../theme';

/** A number insets the line at both ends, true draws it full width, false draws none. */
export type Underline = number | boolean | { left?: number; right?: number };

export interface WrapperProps extends Omit<ViewProps, 'style'> {
  style?: StyleProp<ViewStyle>;
  /** The whole row is one touch area. */
  clickable?: boolean;
  touchProps?: TouchableProps | null;
  underline?: Underline;
  children?: React.ReactNode;
}

/** The ground every form row stands on: its tint, the space under it and its line. */
export function Wrapper({
  style,
  clickable = false,
  touchProps,
  underline = false,
  children,
  ...viewProps
}: WrapperProps) {
  return (
    <View {...viewProps} style={[styles.row, style]}>
      {clickable ? <Touchable {...touchProps}>{children}</Touchable> : children}
      {underline !== false && <View style={[styles.underline, insets(underline)]} />}
    </View>
  );
}

function insets(underline: Exclude<Underline, false>) {
  if (typeof underline === 'number') return { left: underline, right: underline };
  if (underline === true) return { left: 0, right: 0 };
  return { left: underline.left, right: underline.right };
}

/** The texts of a row, and what stands at their end. */
export const formLine: ViewStyle = {
  minHeight: TOUCH_SIZE,
  flexDirection: 'row',
  alignItems: 'center',
  gap: space.m,
  paddingHorizontal: space.l,
  paddingVertical: space.m,
};

const styles = StyleSheet.create({
  row: { paddingBottom: space.s, backgroundColor: color.tint },
  underline: { position: 'absolute', bottom: 8, height: 1, backgroundColor: 'rgba(105, 102, 120, 0.4)' },
});
