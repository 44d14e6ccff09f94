import type { NotificationJSON, NotificationListJSON } from './NotificationApi';

/** One page of a member's notifications. */
export class NotificationList {
  /** As the server sent them: one that can't be read must not cost the others. */
  readonly notifications!: readonly NotificationJSON[];
  readonly totalCount!: number;
  readonly unseenCount!: number;

  constructor(fields: NotificationList) {
    Object.assign(this, fields);
  }

  static fromJSON({ notifications, total_count, unseem_count }: NotificationListJSON): NotificationList {
    return new NotificationList({
      notifications: notifications ?? [],
      totalCount: Number(total_count) || 0,
      unseenCount: Number(unseem_count) || 0,
    });
  }
}
