import type { Endpoints } from '../core/endpoints';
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
  'GET /api/notification/list': (call) => {
    const { username } = signedIn(call);
    const count = unseen(call.world).get(username) ?? 0;
    return { notifications: [], total_count: count, unseem_count: count };
  },
};
