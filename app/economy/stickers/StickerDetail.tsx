import { observer } from 'mobx-react';
import { ScrollView, StyleSheet, useWindowDimensions, View } from 'react-native';
import { StickerPicture } from '../../chat/StickerPicture';
import { Page } from '../../core/navigation/Page';
import type { APP_STACK } from '../../core/navigation/routeKeys';
import { I18n } from '../../core/texts/I18n';
import { NavBar } from '../../ui/bars/NavBar';
import { Portal } from '../../ui/popup/Portal';
import { color } from '../../ui/theme';
import { StickerDetailHeader } from './StickerDetailHeader';
import { StickerDetailViewModel } from './StickerDetailViewModel';
import type { StickerPackViewModel } from './StickerPackViewModel';
import { StickerPurchaseModal } from './StickerPurchaseModal';
import { takePrompt } from './takePrompt';

type StickerDetailParams = {
  /** The one of the row: what is bought here shows there. */
  sticker: StickerPackViewModel;
  /** Opened from what the member owns. */
  isMySticker?: boolean;
};

declare module '../../core/navigation/RouteParams' {
  interface RouteParams {
    [APP_STACK.StickerDetail]: StickerDetailParams;
  }
}

/** All stickers of one pack. */
@observer
export class StickerDetail extends Page<StickerDetailParams> {
  private readonly viewModel = new StickerDetailViewModel(this.params);

  onBackPressed = () => {
    if (!takePrompt()) this.goBack();
    return true;
  };

  render() {
    const { sticker, isMySticker, rows, showPurchase, onPurchaseClick, onPurchaseCancel } = this.viewModel;
    return (
      <View style={styles.page}>
        <NavBar hasBorder title={I18n.t('sticker_detail_title')} onBackClick={this.goBack} />
        <ScrollView bounces={false} showsVerticalScrollIndicator={false}>
          <StickerDetailHeader item={sticker} isMySticker={isMySticker} onPurchase={onPurchaseClick} />
          <StickerRows rows={rows} />
        </ScrollView>
        {showPurchase && !sticker.isPurchased && (
          <Portal name="sticker-detail-modal">
            <StickerPurchaseModal
              enable
              sticker={sticker}
              onClose={onPurchaseCancel}
              onCancel={onPurchaseCancel}
              onPurchase={sticker.onPurchase}
            />
          </Portal>
        )}
      </View>
    );
  }
}

function StickerRows({ rows }: Pick<StickerDetailViewModel, 'rows'>) {
  const { width } = useWindowDimensions();
  const size = (width - 2 * MARGIN) / 3 - 2 * MARGIN;
  return (
    <View style={styles.grid}>
      {rows.map((row, at) => (
        // biome-ignore lint/suspicious/noArrayIndexKey: nothing moves in a pack
        <View key={at} style={styles.row}>
          {row.map((uri, column) => (
            // biome-ignore lint/suspicious/noArrayIndexKey: nothing moves in a pack
            <View key={column} style={styles.cell}>
              <StickerPicture uri={uri} size={size} />
            </View>
          ))}
        </View>
      ))}
    </View>
  );
}

const MARGIN = 7.5;

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: color.page },
  grid: { padding: MARGIN },
  row: { flexDirection: 'row' },
  cell: { margin: MARGIN },
});
