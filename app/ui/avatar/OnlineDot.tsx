import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { I18n } from '../../core/texts/I18n';
import { color } from '../theme';

/** Says at the edge of a picture whether its member is here. A ring in the colour of the ground keeps it apart from the picture. */
export function OnlineDot({ isOnline, style }: { isOnline: boolean; style?: StyleProp<ViewStyle> }) {
  return (
    <View
      testID="online-dot"
      accessible={isOnline}
      accessibilityLabel={isOnline ? I18n.t('a11y_online') : undefined}
      style={[styles.dot, isOnline ? styles.online : styles.offline, style]}
    />
  );
}

const styles = StyleSheet.create({
  dot: {
    position: 'absolute',
    right: 6,
    bottom: 6,
    width: 5,
    height: 5,
    borderRadius: 2.5,
    boxShadow: `0 0 0 3px ${color.bar}`,
  },
  online: { backgroundColor: color.online },
  offline: { backgroundColor: color.offline },
});
