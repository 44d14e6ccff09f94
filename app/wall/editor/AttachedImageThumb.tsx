import { StyleSheet, useWindowDimensions, View } from 'react-native';
import { I18n } from '../../core/texts/I18n';
import { FallbackImage } from '../../ui/avatar/FallbackImage';
import { RemoveButton } from '../../ui/buttons/RemoveButton';
import { color, radius } from '../../ui/theme';

type AttachedImageThumbProps = {
  /** An address, or the content as a data address. */
  url: string;
  /** Counted from 1, for whoever can't see it. */
  position: number;
  onRemove: () => void;
};

/** One of the photos that a post will have: two of them fill a row. */
export function AttachedImageThumb({ url, position, onRemove }: AttachedImageThumbProps) {
  const { width } = useWindowDimensions();
  return (
    <View style={[styles.cell, { width: (width - 35) / 2 }]}>
      <FallbackImage source={{ uri: url }} resizeMode="cover" accessible={false} style={styles.photo} />
      <RemoveButton
        accessibilityLabel={`${I18n.t('a11y_remove')} ${position}`}
        onPress={onRemove}
        style={styles.remove}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  cell: { height: 114, marginVertical: 5, borderRadius: radius.box, overflow: 'hidden', backgroundColor: color.raised },
  photo: { flex: 1 },
  remove: { top: 6, right: 6 },
});
