import { StickerService } from '../../chat/StickerService';
import { NavigationManager } from '../../core/navigation/NavigationManager';
import { APP_STACK, NAV } from '../../core/navigation/routeKeys';
import type { StickerPackViewModel } from './StickerPackViewModel';
import { stickerPackList } from './stickerPackList';

export class MyStickerViewModel {
  readonly list = stickerPackList(StickerService.getPurchasedSticker);

  onStickerClicked = (sticker: StickerPackViewModel) =>
    NavigationManager.navigate(NAV.AppStack, APP_STACK.StickerDetail, { sticker, isMySticker: true });
}
