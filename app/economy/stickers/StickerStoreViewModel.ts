import { action, observableRef } from 'mobx';
import { StickerService } from '../../chat/StickerService';
import { openPage } from '../../core/navigation/openPage';
import { APP_STACK } from '../../core/navigation/routeKeys';
import type { StickerPackViewModel } from './StickerPackViewModel';
import { stickerPackList } from './stickerPackList';
import { takePrompt } from './takePrompt';

export class StickerStoreViewModel {
  readonly list = stickerPackList(StickerService.getStickerStore);
  /** The pack that the member is asked about. */
  @observableRef accessor stickerPicked: StickerPackViewModel | null = null;

  onStickerClicked = (sticker: StickerPackViewModel) => openPage(APP_STACK.StickerDetail, { sticker });

  @action onPurchasePick = (sticker: StickerPackViewModel) => {
    this.stickerPicked = sticker;
  };

  @action onPurchaseCancel = () => {
    if (!takePrompt()) this.stickerPicked = null;
  };
}
