import { LinearGradient } from 'expo-linear-gradient';
import type { StyleProp, ViewStyle } from 'react-native';
import { gradient } from './theme';

/** The ground of what stands out: filled buttons, progress, the open tab. */
export function AccentSurface({ style }: { style?: StyleProp<ViewStyle> }) {
  return <LinearGradient colors={gradient} start={LEFT} end={RIGHT} style={style} />;
}

const LEFT = { x: 0, y: 0.5 };
const RIGHT = { x: 1, y: 0.5 };
