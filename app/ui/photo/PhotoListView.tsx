import { FlatList, StyleSheet } from 'react-native';
import { openPage } from '../../core/navigation/openPage';
import { APP_STACK } from '../../core/navigation/routeKeys';
import { I18n } from '../../core/texts/I18n';
import { FallbackImage } from '../avatar/FallbackImage';
import { Touchable } from '../buttons/Touchable';
import { useBoxSize } from '../useBoxSize';
import type { PhotoRecord } from './PhotoRecord';

const GAP = 10;

export type PhotoListViewModel = { photoList: readonly PhotoRecord[] };
export type PhotoListViewProps = { viewModel: PhotoListViewModel; initialScrollIndex?: number };

/** Squares as wide as the window, one below the other, beginning with the one at `initialScrollIndex`. */
export function PhotoListView({ viewModel: { photoList }, initialScrollIndex = 0 }: PhotoListViewProps) {
  const [{ width, height }, onLayout] = useBoxSize();
  const row = width + GAP;
  return (
    <FlatList
      data={photoList}
      renderItem={renderPhoto}
      // A row that was drawn for the upright phone has another height than one for the turned phone.
      key={width}
      keyExtractor={keyOf}
      getItemLayout={(_, index) => ({ length: row, offset: row * index, index })}
      initialScrollIndex={Math.max(0, Math.min(initialScrollIndex, photoList.length - 1))}
      onScrollToIndexFailed={ignore}
      initialNumToRender={3}
      windowSize={5}
      bounces={false}
      overScrollMode="never"
      showsVerticalScrollIndicator={false}
      onLayout={onLayout}
      // Room below, so that the last picture can stand at the top as well.
      contentContainerStyle={{ paddingBottom: Math.max(0, height - row) }}
      style={styles.list}
    />
  );
}

/** A picture of the list; a tap opens it alone. */
export function PhotoListItem({ viewModel, place }: { viewModel: PhotoRecord; place?: number }) {
  const open = () => openPage(APP_STACK.Photo, { viewModel });
  const label = I18n.t('a11y_photo');
  return (
    <Touchable
      onPress={open}
      activeOpacity={1}
      accessibilityRole="button"
      accessibilityLabel={place ? `${label} ${place}` : label}
      style={styles.item}
    >
      <FallbackImage source={{ uri: viewModel.coverUrl }} resizeMode="cover" style={styles.picture} />
    </Touchable>
  );
}

const renderPhoto = ({ item, index }: { item: PhotoRecord; index: number }) => (
  <PhotoListItem viewModel={item} place={index + 1} />
);
const keyOf = ({ id }: PhotoRecord, index: number) => String(id ?? index);
const ignore = () => {};

const styles = StyleSheet.create({
  list: { flex: 1, backgroundColor: 'black' },
  item: { width: '100%', aspectRatio: 1, marginBottom: GAP },
  picture: { width: '100%', height: '100%' },
});
