import { StyleSheet, View } from 'react-native';
import { FallbackImage } from '../ui/avatar/FallbackImage';
import { Picture, type PictureSource } from '../ui/Picture';
import { color, radius } from '../ui/theme';

interface GameCoverProps {
  /** Address. */
  cover: string;
  platformIcon: PictureSource;
  width?: number;
}

const sizeOf = (width: number) => ({ width, height: (width * 90) / 65 });

/** The cover of a game, with the platform it is played on. */
export const GameCover = ({ cover, platformIcon, width = 65 }: GameCoverProps) => (
  <View style={[styles.cover, sizeOf(width)]}>
    <FallbackImage source={{ uri: cover }} resizeMode="cover" accessible={false} style={sizeOf(width)} />
    <View style={styles.badge}>
      <Picture source={platformIcon} width={14} />
    </View>
  </View>
);

const styles = StyleSheet.create({
  cover: { overflow: 'hidden', borderRadius: radius.box, backgroundColor: color.raised },
  badge: {
    position: 'absolute',
    right: -1,
    bottom: -1,
    width: 23,
    height: 23,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 11.5,
    backgroundColor: color.bar,
  },
});
