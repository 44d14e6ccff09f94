import Play from '@phosphor-icons/core/assets/fill/play-fill.svg';
import { StyleSheet, useWindowDimensions, View } from 'react-native';
import { FallbackImage } from '../../ui/avatar/FallbackImage';
import { RemoveButton } from '../../ui/buttons/RemoveButton';
import { color, radius, space } from '../../ui/theme';

export type VideoLinkPreviewProps = {
  /** The video's picture. */
  url?: string | null;
  /** Its size in pixels, once it has loaded. */
  onLoad?: (width: number, height: number) => void;
  onRemove?: () => void;
};

const nothing = () => {};

/** The video that a post will have, and the button that takes it out. */
export function VideoLinkPreview({ url, onLoad, onRemove = nothing }: VideoLinkPreviewProps) {
  const { width } = useWindowDimensions();
  return (
    <View style={[styles.video, { height: Math.round((width / 16) * 9) - 10 }]}>
      <FallbackImage
        source={{ uri: url }}
        resizeMode="cover"
        accessible={false}
        onLoad={({ source }) => onLoad?.(source.width, source.height)}
        style={styles.picture}
      />
      <View style={styles.center}>
        <View style={styles.play}>
          <Play width={22} height={22} fill={color.text} />
        </View>
      </View>
      <RemoveButton onPress={onRemove} style={styles.remove} />
    </View>
  );
}

const styles = StyleSheet.create({
  video: { marginHorizontal: space.l, borderRadius: radius.box, overflow: 'hidden', backgroundColor: color.raised },
  picture: { flex: 1 },
  center: { ...StyleSheet.absoluteFill, alignItems: 'center', justifyContent: 'center', pointerEvents: 'none' },
  play: {
    width: 44,
    height: 44,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: radius.round,
    backgroundColor: color.mask,
  },
  remove: { top: 6, right: 6 },
});
