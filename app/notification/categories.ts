/** What a notification can do when it is tapped. */
export const ACTION = {
  HowToGetVeroZuz: 'how to get verozuz',
  SinglePost: 'single post',
  SinglePostComment: 'single post comment',
  TeamPage: 'team page',
  TeamPageOverView: 'team page over view',
  TeamManagement: 'team management',
  TeamApplicationManagement: 'team application management',
  TeamSearch: 'team search',
  UserChat: 'user chat',
  TeamChat: 'team chat',
  TeamMemberShip: 'team member ship',
  TeamSetting: 'team setting',
  TeamSettingMore: 'team setting more',
  RepTeamInvite: 'rep team invite',
  SingleTournament: 'single tournament',
  ClubPage: 'club page',
  ClubInviteManager: 'club invite manager',
  ClubMembership: 'club membership',
  ClubFollowerList: 'club follower list',
  PlayerFollowList: 'player folloew list',
  PlayerCard: 'player card',
  CourseLink: 'course link',
  NewMessage: 'new message',
  Notification: 'notification',
  PlayerPass: 'player pass',
} as const;
export type ActionKey = keyof typeof ACTION;
export type ActionName = (typeof ACTION)[ActionKey];

interface Category {
  action: ActionName | null;
  /** The key of a text that names what the tap leads to. */
  tips: string | null;
}

const DETAILS = 'recommended_team_detail';

/** Every category that the app knows. They are the server's own words, odd spellings included. */
export const CATEGORY_MAP: Readonly<Record<string, Category>> = {
  mission_pb_1st_login: { action: ACTION.HowToGetVeroZuz, tips: DETAILS },
  mission_pb_per_login: { action: ACTION.HowToGetVeroZuz, tips: DETAILS },

  post_create_poll: { action: ACTION.SinglePost, tips: DETAILS },
  post_create_post: { action: ACTION.SinglePost, tips: DETAILS },
  post_highlighted: { action: ACTION.SinglePost, tips: DETAILS },
  post_like: { action: ACTION.SinglePost, tips: DETAILS },
  post_mention_tag_in_post: { action: ACTION.SinglePost, tips: DETAILS },
  post_pinned: { action: ACTION.SinglePost, tips: DETAILS },
  post_poll_vote: { action: ACTION.SinglePost, tips: DETAILS },
  team_public_post_create_post: { action: ACTION.SinglePost, tips: DETAILS },
  team_public_post_like: { action: ACTION.SinglePost, tips: DETAILS },
  wall_all_reaction_first: { action: ACTION.SinglePost, tips: DETAILS },
  wall_all_reaction: { action: ACTION.SinglePost, tips: DETAILS },
  wall_all_comment: { action: ACTION.SinglePost, tips: DETAILS },
  wall_all_reply: { action: ACTION.SinglePost, tips: DETAILS },
  wall_all_mention: { action: ACTION.SinglePost, tips: DETAILS },
  wall_club_highlight: { action: ACTION.SinglePost, tips: DETAILS },
  wall_team_delete_comment: { action: ACTION.SinglePost, tips: null },
  wall_club_delete_comment: { action: ACTION.SinglePost, tips: null },
  wall_all_poll_first: { action: ACTION.SinglePost, tips: DETAILS },
  wall_all_poll: { action: ACTION.SinglePost, tips: DETAILS },
  wall_poll: { action: ACTION.SinglePost, tips: DETAILS },

  post_mention_tag_in_comment: { action: ACTION.SinglePostComment, tips: DETAILS },
  post_reply_owner: { action: ACTION.SinglePostComment, tips: DETAILS },
  post_reply_reacted_owner: { action: ACTION.SinglePostComment, tips: DETAILS },
  team_public_post_reply_post: { action: ACTION.SinglePostComment, tips: DETAILS },
  team_public_post_reply_video: { action: ACTION.SinglePostComment, tips: DETAILS },
  team_public_post_reply_image: { action: ACTION.SinglePostComment, tips: DETAILS },
  team_public_comment_mention: { action: ACTION.SinglePostComment, tips: DETAILS },

  team_request_approve: { action: ACTION.TeamPage, tips: DETAILS },
  wall_team_create_post: { action: ACTION.TeamPage, tips: DETAILS },
  teamv3_request_approve: { action: ACTION.TeamPage, tips: DETAILS },
  teamv3_request_reject: { action: ACTION.TeamPage, tips: DETAILS },
  teamv3_upgrade: { action: ACTION.TeamPage, tips: DETAILS },

  teamv3_invite_manager: { action: ACTION.TeamPageOverView, tips: DETAILS },
  teamv3_invite_member: { action: ACTION.TeamPageOverView, tips: DETAILS },
  teamv3_lineup: { action: ACTION.TeamPageOverView, tips: DETAILS },

  team_request_reject: { action: ACTION.TeamSearch, tips: DETAILS },

  t8t_create_public: { action: ACTION.SingleTournament, tips: DETAILS },
  t8t_create_private: { action: ACTION.SingleTournament, tips: DETAILS },
  t8t_do_it_later: { action: ACTION.SingleTournament, tips: DETAILS },
  t8t_modify: { action: ACTION.SingleTournament, tips: DETAILS },
  t8t_apply: { action: ACTION.SingleTournament, tips: DETAILS },
  t8t_register_success: { action: ACTION.SingleTournament, tips: DETAILS },
  t8t_register_fail: { action: ACTION.SingleTournament, tips: DETAILS },
  t8t_bt_reminder_player: { action: ACTION.SingleTournament, tips: DETAILS },
  t8t_bt_reminder_team: { action: ACTION.SingleTournament, tips: DETAILS },
  t8t_chcekin: { action: ACTION.SingleTournament, tips: DETAILS },
  t8t_next_round: { action: ACTION.SingleTournament, tips: DETAILS },
  t8t_cancel_player: { action: ACTION.SingleTournament, tips: DETAILS },
  t8t_cancel_team: { action: ACTION.SingleTournament, tips: DETAILS },
  t8t_checkin_to_official: { action: ACTION.SingleTournament, tips: DETAILS },
  t8t_chcekin_to_official: { action: ACTION.SingleTournament, tips: DETAILS },
  t8t_cancel_by_official: { action: ACTION.SingleTournament, tips: DETAILS },
  t8t_round_change: { action: ACTION.SingleTournament, tips: DETAILS },
  t8t_stage_change: { action: ACTION.SingleTournament, tips: DETAILS },
  t8t_ffa_bt_reminder_player: { action: ACTION.SingleTournament, tips: DETAILS },
  t8t_ffa_bt_reminder_team: { action: ACTION.SingleTournament, tips: DETAILS },
  t8t_ffa_next_stage: { action: ACTION.SingleTournament, tips: DETAILS },
  t8t_ffa_stage_change: { action: ACTION.SingleTournament, tips: DETAILS },
  t8t_rr_bt_reminder_player: { action: ACTION.SingleTournament, tips: DETAILS },
  t8t_rr_bt_reminder_team: { action: ACTION.SingleTournament, tips: DETAILS },
  t8t_rr_round_change: { action: ACTION.SingleTournament, tips: DETAILS },
  t8t_swiss_bt_reminder_player: { action: ACTION.SingleTournament, tips: DETAILS },
  t8t_swiss_bt_reminder_team: { action: ACTION.SingleTournament, tips: DETAILS },
  t8t_swiss_round_change: { action: ACTION.SingleTournament, tips: DETAILS },
  t8t_racing2_bt_reminder_player: { action: ACTION.SingleTournament, tips: DETAILS },

  club_request_approve: { action: ACTION.ClubPage, tips: null },
  club_invite_manager: { action: ACTION.ClubPage, tips: null },
  club_invite_member: { action: ACTION.ClubPage, tips: null },

  club_request: { action: ACTION.ClubMembership, tips: null },
  club_assigned_admin: { action: ACTION.ClubMembership, tips: null },
  club_assigned_judge: { action: ACTION.ClubMembership, tips: null },
  club_assigned_owner: { action: ACTION.ClubMembership, tips: null },
  club_mgt_leave: { action: ACTION.ClubMembership, tips: null },
  club_invite_accept: { action: ACTION.ClubMembership, tips: null },
  club_invite_reject: { action: ACTION.ClubMembership, tips: null },

  club_latest_follower: { action: ACTION.ClubFollowerList, tips: null },

  teamv3_assigned_leader: { action: ACTION.TeamMemberShip, tips: null },
  teamv3_assigned_coleader: { action: ACTION.TeamMemberShip, tips: null },
  teamv3_changed_coleader: { action: ACTION.TeamMemberShip, tips: null },
  teamv3_member_left: { action: ACTION.TeamMemberShip, tips: null },

  club_repteam_invite: { action: ACTION.TeamSetting, tips: null },

  teamv3_request: { action: ACTION.TeamSettingMore, tips: null },

  player_follow: { action: ACTION.PlayerFollowList, tips: null },

  player_trait_like: { action: ACTION.PlayerCard, tips: null },

  coursev2_begin_24h_reminder_for_student: { action: ACTION.CourseLink, tips: null },
  coursev2_begin_24h_reminder_for_tutor: { action: ACTION.CourseLink, tips: null },
  coursev2_begin_1h_reminder_for_student: { action: ACTION.CourseLink, tips: null },
  coursev2_begin_1h_reminder_for_tutor: { action: ACTION.CourseLink, tips: null },

  club_inbox_new_msg: { action: ACTION.NewMessage, tips: null },

  notification_outer: { action: ACTION.Notification, tips: null },

  player_unchecked_reward: { action: ACTION.PlayerPass, tips: null },
  player_mission_completed: { action: ACTION.PlayerPass, tips: null },
  player_weekly_mission_reset: { action: ACTION.PlayerPass, tips: null },

  // Shown, but there is nothing to open.
  coach_game_accepted: { action: null, tips: null },
  coach_suspension: { action: null, tips: null },
  course_begin_reminder_for_coach: { action: null, tips: null },
  course_begin_reminder_for_student: { action: null, tips: null },
  course_booking_established: { action: null, tips: null },
  course_booking_reschedule_request: { action: null, tips: null },
  course_booking_reschedule_response: { action: null, tips: null },
  course_booking_reschedule_response_accepted: { action: null, tips: null },
  course_booking_reschedule_response_declined: { action: null, tips: null },
  course_end_reminder_for_coach: { action: null, tips: null },
  course_end_reminder_for_student: { action: null, tips: null },
  game_qualification: { action: null, tips: null },
  post_deleted: { action: null, tips: DETAILS },
  scrim_begin_15min_reminder: { action: null, tips: null },
  scrim_begin_60min_reminder: { action: null, tips: null },
  scrim_end_reminder: { action: null, tips: null },
  scrim_normal_cancelled_by_opponent_team: { action: null, tips: null },
  scrim_normal_end_reminder: { action: null, tips: null },
  scrim_normal_match_invalid: { action: null, tips: null },
  scrim_normal_match_results_submitted: { action: null, tips: null },
  scrim_ranked_end_reminder: { action: null, tips: null },
  scrim_ranked_init_to_noti_others: { action: null, tips: null },
  scrim_ranked_match_invalid: { action: null, tips: null },
  scrim_ranked_match_results_submitted: { action: null, tips: null },
  scrim_normal_now_init_to_noti_participant: { action: null, tips: null },
  team_member_leave: { action: null, tips: null },
  coupon_receive: { action: null, tips: null },
  scrim_begin_1day_reminder: { action: null, tips: null },
  custom: { action: null, tips: null },
  club_repteam_remove: { action: null, tips: null },
  club_repteam_accept: { action: null, tips: null },
  club_feature_become: { action: null, tips: null },
  club_feature_remove: { action: null, tips: null },
  club_disband: { action: null, tips: null },
  wall_team_delete_post: { action: null, tips: null },
  wall_club_delete_post: { action: null, tips: null },
  t8t_cancel_t8t: { action: null, tips: null },
  teamv3_disband: { action: null, tips: null },
};

/** Undefined for a category of a later version. The word comes from outside and may be that of a built-in member. */
export const findCategory = (category: string): Category | undefined =>
  Object.hasOwn(CATEGORY_MAP, category) ? CATEGORY_MAP[category] : undefined;
