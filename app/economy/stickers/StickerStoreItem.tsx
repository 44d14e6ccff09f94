import { StyleSheet } from 'react-native';
import { I18n } from '../../core/texts/I18n';
import { PrimaryButton } from '../../ui/buttons/PrimaryButton';
import { Amount } from '../Amount';
import { pureStickerItem } from './pureStickerItem';
import { StickerPackRow } from './StickerPackRow';
import type { StickerPackViewModel } from './StickerPackViewModel';

type StickerStoreItemProps = {
  item: StickerPackViewModel;
  onClick?: (item: StickerPackViewModel) => void;
  onPurchase: (item: StickerPackViewModel) => void;
};

/** A pack that is for sale. */
export const StickerStoreItem = pureStickerItem(function StickerStoreItem({
  item,
  onClick,
  onPurchase,
}: StickerStoreItemProps) {
  const text = I18n.t(item.isPurchased ? 'sticker_store_bought' : 'sticker_store_purchase');
  const button = (
    <PrimaryButton
      text={text}
      accessibilityLabel={`${text}, ${item.title}`}
      disabled={item.isPurchased}
      onClick={() => onPurchase(item)}
      style={styles.button}
    />
  );
  return (
    <StickerPackRow item={item} onClick={onClick} action={button}>
      <Amount as="price" of="gems" value={item.gem} />
    </StickerPackRow>
  );
});

const styles = StyleSheet.create({ button: { flexGrow: 0, width: 111, height: 36 } });
