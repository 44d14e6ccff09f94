import { ApiRequest } from '../core/requests/ApiRequest';
import { BaseService } from '../core/requests/BaseService';
import { GlobalStore } from '../core/stores/GlobalStore';

export const NotificationApi = {
  getList: class extends ApiRequest<{ unseem_count: number }> {
    constructor(limit: number, page: number) {
      super('get', '/api/notification/list', true);
      this.addQuery('_limit', limit);
      this.addQuery('_pageno', page);
    }
  },
};

class NotificationServiceClass extends BaseService {
  private running: Promise<void> | null = null;
  private isOneWaiting = false;

  /** Counts the unseen notifications anew. One count runs and one more may wait; a further call is refused. */
  updateNotificationUnreadCount = async (): Promise<void> => {
    if (this.running) {
      if (this.isOneWaiting) throw new Error('The unread count is already being refreshed.');
      this.isOneWaiting = true;
      await this.running;
      this.isOneWaiting = false;
    }
    this.running = this.countUnread();
    await this.running;
    this.running = null;
  };

  private async countUnread() {
    try {
      const reply = await this.runRequest(new NotificationApi.getList(1, 1));
      GlobalStore.updateNotificationUnreadCount(Number(reply.unseem_count) || 0);
    } catch (error) {
      console.warn('The notifications were not counted.', error);
    }
  }
}

export const NotificationService = new NotificationServiceClass();
