import Check from '@phosphor-icons/core/assets/bold/check-bold.svg';
import { type StyleProp, StyleSheet, type ViewStyle } from 'react-native';
import { Picture } from '../ui/Picture';
import { Gradient } from '../ui/surface/Gradient';
import { gradient } from '../ui/theme';

/** Lies on the picture that is chosen. */
export const ChosenMark = ({ size = 24, style }: { size?: number; style?: StyleProp<ViewStyle> }) => (
  <Gradient colors={gradient} style={[styles.disc, { width: size, height: size, borderRadius: size / 2 }, style]}>
    <Picture source={Check} width={size * 0.6} />
  </Gradient>
);

const styles = StyleSheet.create({
  disc: { alignItems: 'center', justifyContent: 'center', overflow: 'hidden', pointerEvents: 'none' },
});
