import { action, observableRef } from 'mobx';
import { StickerService } from '../../chat/StickerService';
import { NavigationManager } from '../../core/navigation/NavigationManager';
import { APP_STACK, NAV } from '../../core/navigation/routeKeys';
import type { StickerPackViewModel } from './StickerPackViewModel';
import { stickerPackList } from './stickerPackList';
import { takePrompt } from './takePrompt';

export class StickerStoreViewModel {
  readonly list = stickerPackList(StickerService.getStickerStore);
  /** The pack that the member is asked about. */
  @observableRef accessor stickerPicked: StickerPackViewModel | null = null;

  onStickerClicked = (sticker: StickerPackViewModel) =>
    NavigationManager.navigate(NAV.AppStack, APP_STACK.StickerDetail, { sticker });

  @action onPurchasePick = (sticker: StickerPackViewModel) => {
    this.stickerPicked = sticker;
  };

  @action onPurchaseCancel = () => {
    if (!takePrompt()) this.stickerPicked = null;
  };
}
