import { StickerService } from '../../chat/StickerService';
import { openPage } from '../../core/navigation/openPage';
import { APP_STACK } from '../../core/navigation/routeKeys';
import type { StickerPackViewModel } from './StickerPackViewModel';
import { stickerPackList } from './stickerPackList';

export class MyStickerViewModel {
  readonly list = stickerPackList(StickerService.getPurchasedSticker);

  onStickerClicked = (sticker: StickerPackViewModel) =>
    openPage(APP_STACK.StickerDetail, { sticker, isMySticker: true });
}
