import { action, observable } from 'mobx';
import type { StickerPackViewModel } from './StickerPackViewModel';
import { takePrompt } from './takePrompt';

const COLUMNS = 3;

export class StickerDetailViewModel {
  readonly sticker: StickerPackViewModel;
  /** The member owns the pack: nothing is offered. */
  readonly isMySticker: boolean;
  @observable accessor showPurchase = false;

  constructor({ sticker, isMySticker = false }: { sticker: StickerPackViewModel; isMySticker?: boolean }) {
    this.sticker = sticker;
    this.isMySticker = isMySticker;
  }

  /** Each has all its places; those behind the last sticker are empty. */
  get rows(): (string | undefined)[][] {
    const { stickers } = this.sticker;
    return Array.from({ length: Math.ceil(stickers.length / COLUMNS) }, (_, row) =>
      Array.from({ length: COLUMNS }, (__, column) => stickers[row * COLUMNS + column]),
    );
  }

  @action onPurchaseClick = () => {
    this.showPurchase = true;
  };

  @action onPurchaseCancel = () => {
    if (!takePrompt()) this.showPurchase = false;
  };
}
