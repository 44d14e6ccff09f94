import { StyleSheet, View } from 'react-native';
import { StickerPicture } from '../../chat/StickerPicture';
import { I18n } from '../../core/texts/I18n';
import { ModalFooter } from '../../ui/dialog/ModalFooter';
import { withModalCard } from '../../ui/dialog/withModalCard';
import { withBackHandler } from '../../ui/popup/backHandlers';
import { Text } from '../../ui/Text';
import { space, Theme, type } from '../../ui/theme';
import { Amount } from '../Amount';
import type { StickerPackViewModel } from './StickerPackViewModel';

type StickerPurchaseProps = { sticker: StickerPackViewModel; onCancel: () => void; onPurchase: () => void };

function StickerPurchase({ sticker, onCancel, onPurchase }: StickerPurchaseProps) {
  return (
    <View>
      <Text role="heading" style={styles.title}>
        {I18n.t('sticker_info_title')}
      </Text>
      <View style={styles.pack}>
        <StickerPicture uri={sticker.icon} size={50} />
        <View style={styles.facts}>
          <Text numberOfLines={1} style={styles.name}>
            {sticker.title}
          </Text>
          <Amount as="due" of="gems" value={sticker.gem} />
        </View>
      </View>
      <ModalFooter
        theme={Theme.Dark}
        left={I18n.t('btn_cancel')}
        onLeft={onCancel}
        right={I18n.t('sticker_store_purchase')}
        onRight={onPurchase}
      />
    </View>
  );
}

/** Asks before a pack is paid for. */
export const StickerPurchaseModal = withBackHandler(withModalCard(StickerPurchase));

const styles = StyleSheet.create({
  title: { ...type.section, paddingHorizontal: 20, paddingTop: space.xl, textAlign: 'center' },
  pack: { flexDirection: 'row', alignItems: 'center', gap: space.l, paddingHorizontal: 20, paddingVertical: space.l },
  facts: { flex: 1, gap: space.xs },
  name: { ...type.title, fontWeight: '700' },
});
