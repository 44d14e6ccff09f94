import { type ImageStyle, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { Picture, type PictureSource } from '../../ui/Picture';
import { color, radius } from '../../ui/theme';

type ReactionIconsProps = {
  /** Pictures of the app, or addresses. */
  reacts: readonly (PictureSource | string)[];
  iconStyle?: StyleProp<ImageStyle>;
  style?: StyleProp<ViewStyle>;
};

const OVERLAP = 4;

/** Small pictures in a row, each a little over its right neighbour. */
export function ReactionIcons({ reacts, iconStyle, style }: ReactionIconsProps) {
  const { width, height } = { ...StyleSheet.flatten([styles.icon, iconStyle]) };
  const size = Number(width ?? height);
  return (
    <View style={[styles.row, style]}>
      {reacts.map((react, at) => (
        <Picture
          // biome-ignore lint/suspicious/noArrayIndexKey: each kind has its place.
          key={at}
          source={typeof react === 'string' ? { uri: react } : react}
          width={size}
          style={[styles.rim, { zIndex: reacts.length - at }, at > 0 && styles.next]}
        />
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center' },
  icon: { width: 20, height: 20 },
  // The rim in the colour of the ground keeps them apart.
  rim: { borderWidth: 1, borderColor: color.post, borderRadius: radius.round },
  next: { marginLeft: -OVERLAP },
});
