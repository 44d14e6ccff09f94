import type { ImageInfoJSON } from '../core/records/ImageInfo';
import { ApiRequest } from '../core/requests/ApiRequest';
import { pathSegment } from '../core/requests/pathSegment';

export type NotificationId = string | number;

/** One notification as the server sends it. */
export interface NotificationJSON {
  notification_id: NotificationId;
  notification_category: string;
  /** JSON: what fills the placeholders of the category's text, and what its action needs. */
  data?: string | null;
  message?: string | null;
  is_seem: boolean;
  is_dismissible: boolean;
  created_time: string | number;
  /** "club", "team", or whatever else stands for a member. */
  image_type?: string | null;
  logo_image?: ImageInfoJSON | null;
}

export interface NotificationListJSON {
  notifications?: readonly NotificationJSON[];
  total_count?: number;
  unseem_count: number;
}

class GetList extends ApiRequest<NotificationListJSON> {
  constructor(limit: number, page: number) {
    super('get', '/api/notification/list', true);
    this.addQueryMap({ _limit: limit, _pageno: page });
  }
}

class MarkAsReadAll extends ApiRequest {
  constructor() {
    super('post', '/api/notification/seem/all', true);
  }
}

/** The notification and all that came after it. Like the next one a GET, and yet it changes something. */
class MarkAsReadAfter extends ApiRequest {
  override readonly isWrite = true;

  constructor(id: NotificationId) {
    super('get', `/api/notification/seem/after/${pathSegment(id)}`, true);
  }
}

class Delete extends ApiRequest {
  override readonly isWrite = true;

  constructor(id: NotificationId) {
    super('get', `/api/notification/delete/${pathSegment(id)}`, true);
  }
}

export const NotificationApi = {
  getList: GetList,
  markAsReadAll: MarkAsReadAll,
  markAsReadAfter: MarkAsReadAfter,
  Delete,
};
