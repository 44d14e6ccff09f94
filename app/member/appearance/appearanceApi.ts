import type { ImageInfoJSON } from '../../core/records/ImageInfo';
import { ApiRequest } from '../../core/requests/ApiRequest';
import { ContentType, MultipartRequest } from '../../core/requests/MultipartRequest';
import type { AppearanceItemJSON } from './AppearanceItem';

export type AppearanceItemType = 'border' | 'cover';

interface AppearancesReply {
  items: readonly AppearanceItemJSON[];
  /** The frame and the cover worn now. */
  border_image_code?: string | null;
  cover_image_code?: string | null;
}

export class QueryAppearances extends ApiRequest<AppearancesReply> {
  static readonly ITEM_TYPE = { BORDER: 'border', COVER: 'cover' } as const;
  override readonly isWrite = false;

  constructor(itemType: AppearanceItemType) {
    super('post', '/api/v2/member/appearance-list', true, true);
    this.addData({ item_type: itemType });
  }
}

/** The reply holds the picture of the kind that was asked for. */
export class UpdateAppearance extends ApiRequest<{ border_image: ImageInfoJSON; cover_image: ImageInfoJSON }> {
  constructor(itemType: AppearanceItemType, itemCode: string) {
    super('post', '/api/v2/member/appearance-changed', true);
    this.addData({ item_type: itemType, item_code: itemCode });
  }
}

export class UploadCustomProfileCover extends MultipartRequest<{ custom_cover_image: ImageInfoJSON }> {
  constructor(imagePath: string) {
    super('post', '/api/v2/member/edit-cover-image', true);
    this.addPart('custom_cover_image', ContentType.File, imagePath, 'image');
  }
}
