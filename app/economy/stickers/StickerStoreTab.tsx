import { observer } from 'mobx-react';
import * as React from 'react';
import { TabPage } from '../../core/navigation/TabPage';
import type { ScrollScreenProps } from '../../ui/bars/withScrollHide';
import { Portal } from '../../ui/popup/Portal';
import { type PackListHandle, StickerPackListView } from './StickerPackListView';
import type { StickerPackViewModel } from './StickerPackViewModel';
import { StickerPurchaseModal } from './StickerPurchaseModal';
import { StickerStoreItem } from './StickerStoreItem';
import { StickerStoreViewModel } from './StickerStoreViewModel';
import { takePrompt } from './takePrompt';

/** Every pack, with its price. */
@observer
export class StickerStoreTab extends TabPage<object, ScrollScreenProps> {
  private readonly viewModel = new StickerStoreViewModel();
  private readonly view = React.createRef<PackListHandle>();

  analyze() {
    return 'allStickers';
  }

  onBackPressed = takePrompt;

  onScreenEnter() {
    // `PagedListView` loads the list the first time.
    if (!this._firstEnter) this.viewModel.list.renew();
    super.onScreenEnter();
    if (this.isTappedAgain) this.view.current?.scrollToOffset(0, true);
  }

  private renderItem = ({ item }: { item: StickerPackViewModel }) => {
    const { onStickerClicked, onPurchasePick } = this.viewModel;
    return <StickerStoreItem item={item} onClick={onStickerClicked} onPurchase={onPurchasePick} />;
  };

  render() {
    const { list, stickerPicked, onPurchaseCancel } = this.viewModel;
    return (
      <>
        <StickerPackListView {...this.screenProps} ref={this.view} list={list} renderItem={this.renderItem} />
        {stickerPicked && !stickerPicked.isPurchased && (
          <Portal name="sticker-store-modal">
            <StickerPurchaseModal
              enable
              sticker={stickerPicked}
              onClose={onPurchaseCancel}
              onCancel={onPurchaseCancel}
              onPurchase={stickerPicked.onPurchase}
            />
          </Portal>
        )}
      </>
    );
  }
}
