import type { NotificationJSON } from '../../app/notification/NotificationApi';

export type Row = [category: string, data: Partial<typeof DATA>, more?: Partial<NotificationJSON>];

/** Fills every text there is, and names what every kind of notification can open. */
export const DATA = {
  username: 'nightowl_ada',
  nickname: 'Nightowl',
  sender_username: 'quickscope',
  username_author: 'gustav',
  student_username: 'topher',
  coach_username: 'iris_coach',
  team_name: 'Nightshift',
  team_url_key: 'nightshift',
  team_role: 'Co_leader',
  disband_team_name: 'Early Birds',
  club_name: 'Couch Legends',
  club_url_key: 'couchlegends',
  disband_club_name: 'Sofa Surfers',
  request_count: 39,
  follower_count: 12,
  follow_count: 12,
  reaction_count: 48,
  vote_count: 5,
  story_id: 9003,
  comment_id: 9_003_000,
  t8t_name: 'Winter Open',
  t8t_serial: 't8t1',
  t8t_event_ts: '2026-12-23T19:30',
  t8t_match_ts: '2026-12-23T20:15',
  t8t_match_no: 3,
  t8t_group_no: 2,
  t8t_group_ts: '20:15',
  track_ts: '20:15',
  round_no: 2,
  round_start_at: '20:15',
  stage_no: 1,
  stage_start_at: '20:15',
  trait_name: 'Calm',
  level: 8,
  mission_code: 'mission_weekly_post',
  scrim_mode: 'Ranked',
  scrim_match_serial: 'S-2047',
  scrim_time: '2026-12-23T19:30:00.000Z',
  game_title: 'Rocket League',
  booking_date: ['202612231930'],
  order_serial: 'O-118',
  course_reservation_serial: 'C-4711',
  suspension_rule: '4.2',
  start_date: '2026-12-01',
  end_date: '2026-12-31',
  weblink: 'https://vantora.example/coaches',
};

/** A later version's kinds, which this app can't show. */
const later = (count: number) => Array.from({ length: count }, (): Row => ['season_ticket_gift', {}]);

const OFFICIAL = { club_name: 'Vantora Club', club_url_key: 'officialclub' };

/** The newest first. */
export const TOLD: readonly Row[] = [
  ['post_mention_tag_in_comment', { username: 'quickscope' }],
  ['post_like', { username: 'sakura_88', team_name: 'さくら組', team_url_key: 'sakuragumi' }],
  ['season_ticket_gift', {}],
  ['t8t_create_public', { ...OFFICIAL, t8t_name: 'The Road to Northwind', t8t_serial: 't8t17' }],
  ['player_follow', { username: 'linh_ng', nickname: 'Linh Nguyễn' }],
  ['wall_all_comment', { username: 'wavecrest', nickname: 'Wavecrest' }],
  ['player_trait_like', { username: 'mira_sup', nickname: 'Mira 💜 support', trait_name: 'brings snacks' }],
  ['team_request_approve', { team_name: 'LastBusHome', team_url_key: 'lastbus' }],
  ['custom', {}, { message: 'The servers rest on Sunday from 4 to 6 in the morning. So should you.' }],
  ['post_poll_vote', { username: 'rafa_lima' }],
  ['player_mission_completed', {}],
  ['club_request_approve', { club_name: 'The Society for the Preservation', club_url_key: 'retrogamers' }],
  ['wall_all_reaction', { username: 'gustav', nickname: 'Gustav der Unbeugsame vom Hinterhof Nr. 7' }],
  ...later(30),
  ['post_like', {}, { data: '{"username": "nightowl_ada", "team_na' }],
  ['teamv3_invite_manager', { team_name: 'FreeSkinsClickNow', team_url_key: 'skinseller' }],
  // The server has forgotten what it is about.
  ['post_like', {}, { data: '{"username": "quickscope", "team_name": "Nightshift"}' }],
];

/** The oldest one. Names can hold anything, also what looks like a placeholder. */
export const LAST: Row = ['wall_all_comment', { username: 'silent_s', nickname: '%{team_name} $& 100%' }];

/** What awaits somebody who is new. */
export const WELCOME: readonly Row[] = [
  ['t8t_create_public', { ...OFFICIAL, t8t_name: 'First Steps Cup', t8t_serial: 't8t18' }],
  [
    'teamv3_invite_member',
    { username: 'bella-b', nickname: 'Bella', team_name: 'Tutorial Skippers', team_url_key: 'skippers' },
  ],
  ['club_invite_member', {}],
  ['mission_pb_1st_login', {}],
];
