import { Platform, Switch, View } from 'react-native';
import { color } from '../theme';

const SCALE = { middle: 0.85, large: 1 };

const browser = Platform.OS === 'web' && {
  // Otherwise a green thumb.
  activeThumbColor: 'white',
  // Only takes away the keyboard's focus, which belongs to the row; the colours stay.
  disabled: true,
};

/** The drawn part of a row that is switched: the row takes the touch and names it. */
export function Toggle({ enable, size = 'large' }: { enable: boolean; size?: keyof typeof SCALE }) {
  return (
    <View
      aria-hidden
      accessibilityElementsHidden
      importantForAccessibility="no-hide-descendants"
      pointerEvents="none"
      style={{ transform: [{ scale: SCALE[size] }] }}
    >
      <Switch
        value={enable}
        trackColor={{ true: color.switchOn, false: color.switchOff }}
        ios_backgroundColor={color.switchOff}
        thumbColor="white"
        {...browser}
      />
    </View>
  );
}
