import { StyleSheet } from 'react-native';
import { pureStickerItem } from './pureStickerItem';
import { StickerPackRow } from './StickerPackRow';
import type { StickerPackViewModel } from './StickerPackViewModel';

type MyStickerItemProps = { item: StickerPackViewModel; onClick?: (item: StickerPackViewModel) => void };

/** A pack that the member owns. */
export const MyStickerItem = pureStickerItem((props: MyStickerItemProps) => (
  <StickerPackRow {...props} titleStyle={styles.title} />
));

const styles = StyleSheet.create({ title: { fontSize: 18, lineHeight: 24 } });
