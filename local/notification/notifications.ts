import { CATEGORY_MAP } from '../../app/notification/categories';
import type { NotificationApi, NotificationJSON } from '../../app/notification/NotificationApi';
import { clubs } from '../club/clubs';
import type { Answer, Endpoints } from '../core/endpoints';
import { memberPart, members } from '../core/members';
import { Refusal } from '../core/Refusal';
import { signedIn } from '../core/tokens';
import type { World } from '../core/World';
import { teams } from '../team/teams';
import { DATA, LAST, type Row, TOLD, WELCOME } from './texts';

/** How many of the newest notifications a member hasn't seen yet. */
const UNSEEN: Record<string, number> = { kestrel: 7, mei_lin: 120 };

/** The newest notifications are told by hand; below them stands one of each kind that the app knows, and a strange one. */
export const notificationsOf = memberPart((world, { username, isNew }): NotificationJSON[] => {
  const others = Object.keys(CATEGORY_MAP).map((category): Row => [category, {}]);
  const rows = isNew ? WELCOME : [...TOLD, ...others, LAST];
  return rows.map(([category, data, more], at) => ({
    notification_id: 70_000 + rows.length - at,
    notification_category: category,
    data: JSON.stringify({ ...DATA, ...data }),
    message: 'There is something new.',
    is_seem: !isNew && at >= (UNSEEN[username] ?? 0),
    is_dismissible: at % 4 === 3,
    created_time: world.hoursAgo(isNew ? 0.1 + at * 0.01 : 1 + at * 9),
    ...pictureOf(world, category, { ...DATA, ...data }),
    ...more,
  }));
});

/** These come from the makers. */
const OFFICIAL = /^(custom|mission|coupon|coach|game_qual|player_(unchecked|mission|weekly)|scrim_begin|notification)/;

function pictureOf(world: World, category: string, data: typeof DATA) {
  if (/^(club|t8t)_/.test(category)) {
    const club = clubs(world).find(({ urlKey }) => urlKey === data.club_url_key);
    return { image_type: 'club', logo_image: club?.logo };
  }
  if (/^team/.test(category)) {
    const team = teams(world).find(({ urlKey }) => urlKey === data.team_url_key);
    return { image_type: 'team', logo_image: team?.logo };
  }
  const name = OFFICIAL.test(category) ? 'vantora.team' : data.username;
  return { image_type: 'member', logo_image: members(world).byName(name)?.avatar };
}

export const notificationEndpoints: Endpoints = {
  'GET /api/notification/list': (call): Answer<typeof NotificationApi.getList> => {
    const all = notificationsOf(call.world, signedIn(call));
    return {
      notifications: call.page(all).items,
      total_count: all.length,
      unseem_count: all.filter(({ is_seem }) => !is_seem).length,
    };
  },

  'POST /api/notification/seem/all': (call) => {
    for (const notification of notificationsOf(call.world, signedIn(call))) notification.is_seem = true;
  },

  'GET /api/notification/seem/after/:id': (call) => {
    const id = Number(call.path('id'));
    for (const notification of notificationsOf(call.world, signedIn(call))) {
      if (Number(notification.notification_id) >= id) notification.is_seem = true;
    }
  },

  'GET /api/notification/delete/:id': (call) => {
    const all = notificationsOf(call.world, signedIn(call));
    const at = all.findIndex(({ notification_id }) => String(notification_id) === call.path('id'));
    if (at < 0) throw new Refusal('N1001', `there is no notification ${call.path('id')}`);
    all.splice(at, 1);
  },
};
