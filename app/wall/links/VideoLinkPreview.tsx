import { StyleSheet, useWindowDimensions, View } from 'react-native';
import { FallbackImage } from '../../ui/avatar/FallbackImage';
import { RemoveButton } from '../../ui/buttons/RemoveButton';
import { color, radius, space } from '../../ui/theme';
import { PlayMark } from './PlayMark';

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
      <PlayMark />
      <RemoveButton onPress={onRemove} style={styles.remove} />
    </View>
  );
}

const styles = StyleSheet.create({
  video: { marginHorizontal: space.l, borderRadius: radius.box, overflow: 'hidden', backgroundColor: color.raised },
  picture: { flex: 1 },
  remove: { top: 6, right: 6 },
});
