/** Kinds of rows in lists and feeds. */
export const ListItemType = {
  Divider: 'divider',
  Banner: 'banner',
  Coach: 'coach',
  Comment: 'comment',
  Empty: 'empty',
  Margin: 'margin',
  Filter: 'filter',
  Friend: 'friend',
  Team: 'team',
  TeamSmallCard: 'teamSmallCard',
  Header: 'header',
  News: 'news',
  Player: 'player',
  PhotoText: 'photo text',
  Tag: 'tag',
  Text: 'text',
  VoteItem: 'voteItem',
  VotedUserItem: 'votedUserItem',
  VideoLink: 'video link',
  ShareLink: 'share link',
  Vote: 'vote',
  TeamActivity: 'teamActivity',
  MutualFriend: 'mutual friend',
  FriendRequest: 'friend request',
  MyFriend: 'my friend',
  SectionText: 'section text',
  Order: 'order',
  DeletedPost: 'deletedPost',
  Item: 'item',
  TeamInvite: 'team invite',
  FeaturedClub: 'Featured club',
  NoData: 'no data',
  RecommendedClubs: 'recommended clubs',
  RecommendedTeams: 'recommended teams',
  RecommendedPlayers: 'recommended players',
  FeatureTeam: 'feature team',
  Club: 'club',
  RepresentativeTeams: 'RepresentativeTeams',
  NativeAd: 'nativeAd',
  Daily: 'daily',
  Tournament: 'tournament',
  Course: 'Course',
} as const;

/** Kinds of links on the pages of members, teams and clubs. */
export const SOCIAL_TYPE = {
  INSTAGRAM: 'instagram',
  FACEBOOK: 'facebook',
  TWITTER: 'twitter',
  TWITCH: 'twitch',
  YOUTUBE: 'youtube',
  DISCORD: 'discord',
  LINK: 'link',
  EMAIL: 'email',
  /** The value is a member's username. */
  VANTORA: 'vantora',
  LINE: 'line',
} as const;

export const BOOKING_STATUS = {
  CONFIRMED: 'confirmed',
  COMPLETED: 'completed',
  CANCELLED: 'cancelled',
  PAYMENT_FAILED: 'payment-failed',
  CLOSED: 'closed',
} as const;

export const BOOKING_AVAILABLE_AFTER_HOURS = 24;

export const INITIAL_PAGE_NO = 1;
/** The page cursor of a list that has no further page. */
export const END_PAGE_NO = -1;

export const PAGE_SIZE = {
  PLAYER_LIST: 10,
  COURSE_LIST: 10,
  SEARCH_PLAYER_LIST: 10,
  SEARCH_COACH_LIST: 10,
  SEARCH_TEAM_LIST: 15,
  SEARCH_POST_LIST: 20,
  SEARCH_TEAM_INVITE_LIST: 20,
  TEAM_BALANCE_LIST: 10,
  TEAM_RANKED_LEADERBOARD_LIST: 10,
  TEAM_INVITE_LIST: 10,
  TEAM_REQUEST_LIST: 20,
  TEAM_WALL_LIST: 20,
  PURCHASE_STAR_COIN_LIST: 10,
  CLUB_SEARCH_LIST: 20,
  CLUB_FOLLOWER_LIST: 20,
  CLUB_APPLICANT_LIST: 20,
  CLUB_MEMBER_LIST: 20,
  CLUB_WALL_LIST: 20,
  FOLLOWER_LIST: 20,
  BATTLE_SEARCH_LIST: 20,
  CONNECT_WALL_LIST: 20,
  REACTION_LIST: 20,
  MY_CLUB_LIST: 20,
  TOURNAMENT_PARTICIPANT_LIST: 20,
  CONNECTION_LIST: 15,
} as const;

/** Kinds of walls as lists tell them apart. */
export const WALL_NAME = {
  SinglePost: 'single post',
  Connect: 'connect',
  Team: 'team',
  ClubHome: 'club home',
  ClubForum: 'club forum',
  Personal: 'personal',
} as const;

/** Kinds of walls as the server names them. */
export const WALL_TYPE = {
  Team: 'team-post',
  Connect: 'connect',
  ClubHome: 'club-home',
  ClubForum: 'club-forum',
  MemberPost: 'member-post',
} as const;

/** Who owns a post or a wall. */
export const TARGET_TYPE = {
  Team: 'team',
  Club: 'club',
  ClubPublic: 'club-public',
  Member: 'member',
} as const;

export const CLUB_CONTACT = {
  DISCORD: 'discord',
  EMAIL: 'email',
  FACEBOOK: 'facebook',
  INSTAGRAM: 'instagram',
  LINK: 'link',
  TWITTER: 'twitter',
  YOUTUBE: 'youtube',
} as const;

/** What the server may allow the viewer of a post; each is an entry of the post's menu. */
export const CONTENT_VIEWER_PERMISSION = {
  EDIT: 'edit',
  DELETE: 'delete',
  PIN: 'pin',
  HIGHLIGHT: 'highlight',
  REPORT: 'report',
} as const;

export const TOURNAMENT_STATUS = {
  REGISTRATION_NOT_OPEN: 'registration_not_open',
  REGISTRATION_OPENED: 'registration_opened',
  REGISTRATION_CLOSED: 'registration_closed',
  ONGOING: 'ongoing',
  COMPLETED: 'completed',
} as const;

/** Owner, admin and judge belong to clubs, leader and co-leader to teams. */
export const ROLE = {
  Owner: 'owner',
  Admin: 'admin',
  Judge: 'judge',
  Leader: 'leader',
  CoLeader: 'co-leader',
  Member: 'member',
} as const;

export const CONNECT_TYPE = { TEAM: 'team', CLUB: 'club' } as const;
