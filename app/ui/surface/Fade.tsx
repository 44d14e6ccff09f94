import { type StyleProp, StyleSheet, type ViewStyle } from 'react-native';
import { Gradient } from './Gradient';

/** Lets what lies under it run out into a colour of the theme, over its lower half: a cover into its card, a list into the page. */
export function Fade({ into, style }: { into: `rgb(${string})`; style?: StyleProp<ViewStyle> }) {
  // The same colour without weight: plain "transparent" is black, and would darken the way.
  const nothing = into.replace('rgb', 'rgba').replace(')', ', 0)');
  return <Gradient colors={[nothing, into]} way="down" style={[styles.lowerHalf, style]} />;
}

const styles = StyleSheet.create({
  lowerHalf: { position: 'absolute', left: 0, right: 0, bottom: 0, height: '50%', pointerEvents: 'none' },
});
