/** What members call themselves, in the order in which it is chosen. The text `member_tag_<role>` names each. */
export const ROLES = [
  'general_role_amateur_analyst',
  'general_role_amateur_coach',
  'general_role_amateur_player',
  'general_role_amateur_streamer',
  'general_role_amateur_team_manager',
  'general_role_new_vt_user',
  'general_role_vt_coach',
  'general_role_professional_analyst',
  'general_role_professional_coach',
  'general_role_professional_player',
  'general_role_professional_streamer',
  'general_role_professional_team_manager',
] as const;
