import { StyleSheet, View } from 'react-native';
import { StickerPicture } from '../../chat/StickerPicture';
import { I18n } from '../../core/texts/I18n';
import { OutlineButton } from '../../ui/buttons/OutlineButton';
import { RowBox } from '../../ui/list/RowBox';
import { Text } from '../../ui/Text';
import { space, type } from '../../ui/theme';
import { Amount } from '../Amount';
import { pureStickerItem } from './pureStickerItem';
import type { StickerPackViewModel } from './StickerPackViewModel';

type StickerDetailHeaderProps = { item: StickerPackViewModel; isMySticker: boolean; onPurchase: () => void };

/** The pack that a page is about, and what it costs whoever hasn't come from their own ones. */
export const StickerDetailHeader = pureStickerItem(function StickerDetailHeader({
  item,
  isMySticker,
  onPurchase,
}: StickerDetailHeaderProps) {
  return (
    <RowBox>
      <View style={styles.pack}>
        <StickerPicture uri={item.icon} size={73} />
        <View style={styles.facts}>
          <Text role="heading" numberOfLines={1} style={styles.title}>
            {item.title}
          </Text>
          {!isMySticker && (
            <View style={styles.offer}>
              <Amount as="price" of="gems" value={item.gem} />
              <OutlineButton
                text={I18n.t(item.isPurchased ? 'sticker_store_bought' : 'sticker_store_purchase')}
                disabled={item.isPurchased}
                onClick={onPurchase}
                style={styles.button}
              />
            </View>
          )}
        </View>
      </View>
    </RowBox>
  );
});

const styles = StyleSheet.create({
  pack: { flexDirection: 'row', alignItems: 'center', gap: space.l, padding: space.l },
  facts: { flex: 1, gap: space.s },
  title: { ...type.title, fontWeight: '700' },
  offer: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', gap: space.m },
  button: { height: 36, minWidth: 111 },
});
