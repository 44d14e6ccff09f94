import Seal from '@phosphor-icons/core/assets/fill/seal-check-fill.svg';
import { type StyleProp, View, type ViewStyle } from 'react-native';
import { I18n } from '../core/texts/I18n';
import { color } from './theme';

/** Follows the name of an official account. */
export function OfficialMark({ size = 18, style }: { size?: number; style?: StyleProp<ViewStyle> }) {
  return (
    <View accessible role="img" aria-label={I18n.t('a11y_official')} style={[{ flexShrink: 0 }, style]}>
      <Seal width={size} height={size} fill={color.official} />
    </View>
  );
}
