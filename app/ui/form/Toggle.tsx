import { Switch } from 'react-native';
import { color } from '../theme';

const SCALE = { middle: 0.85, large: 1 };

// Browser only: react-native-web paints the thumb of a switch that is on green unless told otherwise.
const browser = { activeThumbColor: 'white' };

/** The drawn part of a row that is switched: the row takes the touch and names it. */
export function Toggle({ enable, size = 'large' }: { enable: boolean; size?: keyof typeof SCALE }) {
  return (
    <Switch
      aria-hidden
      focusable={false}
      pointerEvents="none"
      accessibilityElementsHidden
      importantForAccessibility="no-hide-descendants"
      value={enable}
      trackColor={{ true: color.switchOn, false: color.switchOff }}
      ios_backgroundColor={color.switchOff}
      thumbColor="white"
      {...browser}
      style={{ transform: [{ scale: SCALE[size] }] }}
    />
  );
}
