import { type StyleProp, StyleSheet, useWindowDimensions, View, type ViewStyle } from 'react-native';
import { I18n } from '../../core/texts/I18n';
import { FallbackImage, type RemoteImage } from '../../ui/avatar/FallbackImage';
import { Touchable } from '../../ui/buttons/Touchable';
import { Text } from '../../ui/Text';
import { color } from '../../ui/theme';

interface GridPhoto {
  id?: number | string;
  coverUrl?: string | null;
  width?: number | null;
  height?: number | null;
}

type PhotoGridProps = { photos: readonly GridPhoto[]; onPress: (index: number) => void };

const GAP = 3;
const LOWER_GAP = 3.62;
const SHOWN = 3;
const PRIORITIES = ['high', 'normal', 'low'] as const;

/** The photos of a post over the whole width: one in its own shape, two side by side, or a large one over two. */
export function PhotoGrid({ photos, onPress }: PhotoGridProps) {
  const { width } = useWindowDimensions();
  const large = (width * 2) / 3;
  const small = (((width - GAP) / 2) * 2) / 3;
  const tile = (index: number, style: StyleProp<ViewStyle>) => {
    const photo = photos[index];
    if (!photo) return null;
    const more = index === SHOWN - 1 && photos.length > SHOWN ? photos.length - 2 : 0;
    return <Tile photo={photo} priority={PRIORITIES[index]} more={more} onPress={() => onPress(index)} style={style} />;
  };

  const [first] = photos;
  if (!first) return null;
  if (photos.length === 1) {
    const height = first.width && first.height ? (width / first.width) * first.height : large;
    return tile(0, { width, height });
  }
  if (photos.length === 2) {
    return (
      <View style={[styles.row, { height: small, gap: GAP }]}>
        {tile(0, styles.half)}
        {tile(1, styles.half)}
      </View>
    );
  }
  return (
    <View style={styles.column}>
      {tile(0, { width, height: large })}
      <View style={[styles.row, { height: small, gap: LOWER_GAP }]}>
        {tile(1, styles.half)}
        {tile(2, styles.half)}
      </View>
    </View>
  );
}

type TileProps = {
  photo: GridPhoto;
  priority?: RemoteImage['priority'];
  /** Stands on the photo when there are more behind it. */
  more: number;
  onPress: () => void;
  style: StyleProp<ViewStyle>;
};

function Tile({ photo, priority, more, onPress, style }: TileProps) {
  return (
    <Touchable
      accessibilityLabel={more > 0 ? `+${more} ${I18n.t('a11y_photo')}` : I18n.t('a11y_photo')}
      activeOpacity={1}
      onPress={onPress}
      style={[styles.tile, style]}
    >
      <FallbackImage
        source={{ uri: photo.coverUrl, priority }}
        resizeMode="cover"
        transition={150}
        accessible={false}
        style={styles.photo}
      />
      {more > 0 && (
        <View style={styles.cover}>
          <Text style={styles.more}>+{more}</Text>
        </View>
      )}
    </Touchable>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row' },
  column: { gap: GAP },
  half: { flex: 1 },
  tile: { overflow: 'hidden', backgroundColor: color.raised },
  photo: { flex: 1 },
  cover: {
    ...StyleSheet.absoluteFill,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: color.mask,
  },
  more: { fontSize: 24, lineHeight: 30, fontWeight: '700' },
});
