import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { color, NAV_BAR_HEIGHT } from '../theme';

/** The page colour under a bar that lets something shine through. */
export function ScreenBackground({ style }: { style?: StyleProp<ViewStyle> }) {
  return <View style={[styles.page, style]} />;
}

const styles = StyleSheet.create({
  page: {
    position: 'absolute',
    top: NAV_BAR_HEIGHT,
    left: 0,
    width: '100%',
    height: '100%',
    backgroundColor: color.page,
  },
});
