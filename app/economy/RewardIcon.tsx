import { type ImageStyle, type StyleProp, StyleSheet, type TextStyle, View, type ViewStyle } from 'react-native';
import { getImageSource } from '../core/utils/images';
import { FallbackImage, type ImageFrom, type RemoteImage } from '../ui/avatar/FallbackImage';
import { Text } from '../ui/Text';
import { color, radius } from '../ui/theme';

export interface RewardIconProps {
  /** A picture of the app, an address, or a source. */
  icon?: number | string | RemoteImage | null;
  /** How much of it there is. */
  label: string;
  style?: StyleProp<ViewStyle>;
  labelStyle?: StyleProp<TextStyle>;
  /** A second, paler label lies under the first one, a little lower. */
  overlap?: boolean;
  /** The label has a shadow. */
  shadow?: boolean;
}

/** The picture of a reward, with its amount. */
export function RewardIcon({ icon, label, style, labelStyle, overlap = false, shadow = false }: RewardIconProps) {
  return (
    <View style={[styles.box, style]}>
      <FallbackImage source={getImageSource(icon) as ImageFrom} resizeMode="cover" accessible={false} style={PICTURE} />
      <Text numberOfLines={1} style={[styles.label, labelStyle, shadow && styles.shadow, overlap && styles.overlap]}>
        {label}
      </Text>
    </View>
  );
}

const PICTURE: ImageStyle = { width: '100%', height: '100%', borderRadius: radius.box - 3 };

const styles = StyleSheet.create({
  box: {
    width: 50,
    height: 50,
    borderWidth: 3,
    borderRadius: radius.box,
    borderColor: color.disabled,
    backgroundColor: color.raised,
  },
  label: {
    position: 'absolute',
    left: 0,
    right: 0,
    bottom: 1,
    fontSize: 12,
    lineHeight: 15,
    fontWeight: '700',
    fontStyle: 'italic',
    textAlign: 'center',
  },
  overlap: {
    textShadowColor: 'rgba(171, 173, 184, 0.35)',
    textShadowOffset: { width: 4, height: 3 },
    textShadowRadius: 0,
  },
  shadow: { textShadowColor: 'rgba(0, 0, 7, 0.9)', textShadowOffset: { width: 0, height: 1 }, textShadowRadius: 3 },
});
