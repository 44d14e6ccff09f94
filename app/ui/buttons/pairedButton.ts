import type { ViewStyle } from 'react-native';
import { radius } from '../theme';

/** For an outlined and a filled button side by side: one shape, and no glow on the one that isn't the answer. */
export const pairedButton: ViewStyle = { borderRadius: radius.box, boxShadow: 'none' };
