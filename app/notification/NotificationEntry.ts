import { ListItemType } from '../core/constants/socialConstants';
import type { ImageInfoJSON } from '../core/records/ImageInfo';
import type { NotificationId, NotificationJSON } from './NotificationApi';
import { type NotificationAction, NotificationService, type NotificationText } from './NotificationService';

/** One row of the notification list. */
export interface NotificationEntry {
  id: NotificationId;
  type: typeof ListItemType.Item;
  data: NotificationText & { seen: boolean; dismissible: boolean; createdTime: string | number };
  action: NotificationAction & { params: { image_type?: string | null; logo_image?: ImageInfoJSON | null } };
  remove: () => unknown;
}

/** Fails for a notification whose data can't be read. */
export function toEntry(json: NotificationJSON, remove: (id: NotificationId) => unknown): NotificationEntry {
  const { notification_id: id, notification_category: category } = json;
  return {
    id,
    type: ListItemType.Item,
    data: {
      category,
      data: json.data,
      message: json.message,
      seen: json.is_seem,
      dismissible: json.is_dismissible,
      createdTime: json.created_time,
    },
    action: NotificationService.category2action(category, json),
    remove: () => remove(id),
  };
}
