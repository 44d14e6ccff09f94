/** As the server sends it, and as messages and the member's history keep it. */
export interface Sticker {
  sticker_code: string;
  /** Path on the image server. */
  uri: string;
  [name: string]: unknown;
}

export interface StickerPackJSON {
  sticker_pack_id: number;
  title?: string;
  verozuz?: number;
  cover_image?: unknown;
  icon?: { uri: string } | null;
  stickers?: readonly Sticker[];
  is_purchased?: boolean;
}

export class StickerPack {
  readonly id: number;
  readonly title?: string;
  /** The price in VeroZuz. */
  readonly verozuz?: number;
  readonly coverImage?: unknown;
  readonly icon?: { uri: string } | null;
  readonly stickers?: readonly Sticker[];
  readonly isPurchased?: boolean;

  constructor(fields: StickerPack) {
    this.id = fields.id;
    this.title = fields.title;
    this.verozuz = fields.verozuz;
    this.coverImage = fields.coverImage;
    this.icon = fields.icon;
    this.stickers = fields.stickers;
    this.isPurchased = fields.isPurchased;
  }

  static fromJSON(json: StickerPackJSON): StickerPack {
    return new StickerPack({
      id: json.sticker_pack_id,
      title: json.title,
      verozuz: json.verozuz,
      coverImage: json.cover_image,
      icon: json.icon,
      stickers: json.stickers,
      isPurchased: json.is_purchased,
    });
  }
}
