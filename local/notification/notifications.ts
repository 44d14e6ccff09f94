import type { NotificationApi } from '../../app/notification/NotificationService';
import type { Answer, Endpoints } from '../core/endpoints';
import { signedIn } from '../core/tokens';
import { worldPart } from '../core/World';

/** How many notifications each member hasn't seen yet; the notifications themselves come with their page. */
const unseen = worldPart(
  () =>
    new Map([
      ['kestrel', 7],
      ['mei_lin', 120],
    ]),
);

export const notificationEndpoints: Endpoints = {
  'GET /api/notification/list': (call): Answer<typeof NotificationApi.getList> => {
    const { username } = signedIn(call);
    const count = unseen(call.world).get(username) ?? 0;
    return { unseem_count: count };
  },
};
