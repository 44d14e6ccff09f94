import { ApiRequest } from '../core/requests/ApiRequest';
import { pathSegment } from '../core/requests/pathSegment';
import type { StickerPackJSON } from './StickerPack';

interface StickerPacks {
  sticker_packs?: readonly StickerPackJSON[];
}

class Store extends ApiRequest<StickerPacks> {
  constructor() {
    super('get', '/api/sticker/store', true);
  }
}

class Purchased extends ApiRequest<StickerPacks | null> {
  constructor() {
    super('get', '/api/sticker/purchased', true, true);
  }
}

/** Never sent: an image view loads it by address and headers. */
class Image extends ApiRequest {
  constructor(stickerCode: string) {
    super('get', `/api/sticker/image/${pathSegment(stickerCode)}`, true);
  }
}

class Purchase extends ApiRequest {
  override readonly needsAnswer = true;

  constructor(packId: string | number) {
    super('post', '/api/sticker/purchase', true);
    this.addFormData({ sticker_pack_id: String(Number.parseInt(String(packId), 10)) });
  }
}

export const StickerApi = { Store, Purchased, Image, Purchase };

/**
 * What an image view needs to show a sticker; null when it can't be shown. Made anew whenever it is drawn: the access
 * token in it may have been renewed. The code can come from another member's message.
 */
export function genStickerSource(stickerCode: string): { uri: string; headers: Record<string, string> } | null {
  try {
    const { absoluteUri: uri, headers } = new StickerApi.Image(stickerCode);
    return { uri, headers };
  } catch {
    return null;
  }
}
