import type { BlockedKind } from '../core/events/Event';
import type { ImageInfoJSON } from '../core/records/ImageInfo';
import { ApiRequest } from '../core/requests/ApiRequest';
import type { PageMetaJSON } from '../core/requests/BaseService';

export const BLOCK_REF = {
  TEAM: 'team',
  CLUB: 'club',
  MEMBER: 'member',
  /** A post on a wall. */
  STORY: 'story',
  COMMENT: 'comment',
} as const satisfies Record<string, BlockedKind>;

/** Somebody the member has blocked, as the server sends it. */
export interface BlockEntry {
  id: string | number;
  type: BlockedKind;
  name?: string;
  logo_image?: ImageInfoJSON | null;
  is_vt_official?: boolean;
}

interface BlockPage {
  blocks: readonly BlockEntry[];
  meta_page: PageMetaJSON;
}

class GetList extends ApiRequest<BlockPage> {
  constructor(limit: number, page: number) {
    super('get', '/api/block/list', true);
    this.addQueryMap({ _limit: limit, _pageno: page });
  }
}

export interface BlockChange {
  ref: BlockedKind;
  ref_id: string | number;
  is_block: boolean;
}

class Block extends ApiRequest {
  static readonly REF = BLOCK_REF;

  constructor({ ref, ref_id, is_block }: BlockChange) {
    super('post', '/api/block', true);
    this.addData({ ref, ref_id, is_block });
  }
}

export const BlockApi = { GetList, Block };
