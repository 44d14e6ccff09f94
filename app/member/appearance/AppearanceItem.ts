import { ImageInfo, type ImageInfoJSON } from '../../core/records/ImageInfo';

export interface AppearanceItemJSON {
  item_code: string;
  item_image: ImageInfoJSON;
  condition?: string;
  description?: string;
  is_own?: boolean;
  is_read?: boolean;
  title?: string;
}

/** A frame or a cover that a member or a team can wear. */
export class AppearanceItem {
  readonly code!: string;
  readonly image!: ImageInfo;
  /** How it is earned. */
  readonly condition?: string;
  readonly description?: string;
  /** Only what is owned can be worn. */
  readonly isOwn?: boolean;
  readonly isRead?: boolean;
  readonly title?: string;
  /** Whether it is worn now. The list tells it beside its items, so the service sets it. */
  isCurrent?: boolean;

  constructor(fields: AppearanceItem) {
    Object.assign(this, fields);
  }

  static fromJSON(json: AppearanceItemJSON): AppearanceItem {
    return new AppearanceItem({
      code: json.item_code,
      image: ImageInfo.fromJSON(json.item_image),
      condition: json.condition,
      description: json.description,
      isOwn: json.is_own,
      isRead: json.is_read,
      title: json.title,
    });
  }
}
