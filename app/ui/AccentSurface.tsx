import type { StyleProp, ViewStyle } from 'react-native';
import { Gradient } from './surface/Gradient';
import { gradient } from './theme';

/** The ground of what stands out: filled buttons, progress, the open tab. */
export function AccentSurface({ style }: { style?: StyleProp<ViewStyle> }) {
  return <Gradient colors={gradient} style={style} />;
}
