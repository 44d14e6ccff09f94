import * as analytics from '../../platform/analytics';
import { TARGET_TYPE } from '../constants/socialConstants';
import { GlobalStore } from '../stores/GlobalStore';
import { date2YYYYMMDD } from '../utils/dates';
import { round } from '../utils/numbers';

const HOUR_MS = 60 * 60 * 1000;

const GENERAL = 'general_event';
const COMMERCE = 'ec_event';
const CONNECT = 'connect_event';
const POST = 'post_event';
const PLAYER = 'player_event';

/** The categories of the contact form, as `feedback` reports them. */
export const QUESTION_CATEGORY = {
  TECHNICAL_PROGLEM_VIRTUAL_CLASSROOM: 'Technical Problems(Virtual Classroom)',
  TECHNICAL_PROGLEM_CHAT: 'Technical Problems(Chat)',
  TECHNICAL_PROGLEM_OTHER: 'Technical Problems(Other Technical Issue)',
  LOGIN_OR_ACCOUNT_ISSUE_CANT_LOG_IN: "Login Or Account Issues(Can't Log In)",
  LOGIN_OR_ACCOUNT_ISSUE_OTHER: 'Login Or Account Issues(Other Login Or Account Issue)',
  PAYMENT_OR_FINANCE_ISSUES: 'Payment Or Finance Issues(Other Issue)',
  MISC_ABUSE: 'Miscs(Report Abuse)',
  MISC_FRAUD: 'Miscs(Fraud)',
  MISC_OTHER: 'Miscs(Other Issue)',
  BUSINESS_COOPERATION: 'Business Cooperation(Partnership)',
} as const;

const POST_TYPE: Readonly<Record<string, string | undefined>> = {
  [TARGET_TYPE.Member]: 'player',
  [TARGET_TYPE.Club]: 'club_internal',
  [TARGET_TYPE.ClubPublic]: 'club_public',
  [TARGET_TYPE.Team]: 'team_internal',
};

/** By the key of the reaction. */
const EMOTION: Readonly<Record<string, string | undefined>> = {
  defaults: 'enjoy',
  laugh: 'LOL',
  respect: 'respect',
  facepalm: 'face_palm',
  angry: 'angry',
  disgust: 'disgust',
};

const POP_UP = {
  promotion_id: 'popUp',
  promotion_name: 'popUp',
  creative_name: 'popUp',
  creative_slot: 'popUp',
  location_id: 'Home',
};

type Value = string | number | null | undefined;
type EventRecord = Readonly<Record<string, unknown>>;

/** Who is reported: the signed-in member's profile, or as much of it as there is. */
export interface TrackedMember {
  username?: string | null;
  memberID?: string | number | null;
  gender?: unknown;
}

interface Group {
  gameName?: Value;
  region?: Value;
  language?: Value;
}
export interface TrackedTeam extends Group {
  teamName?: Value;
}
export interface TrackedClub extends Group {
  clubName?: Value;
}
interface Invitation {
  username?: Value;
  target?: Value;
}
export interface TrackedPost {
  postId?: Value;
  postOwner?: Value;
  username?: Value;
  targetType?: string;
}

/** Tells the developer; the member's action goes on as if nothing had happened. */
function ignore(error: unknown) {
  if (__DEV__) console.warn('Analytics failed.', error);
}

function logEvent(name: string, params: EventRecord = {}) {
  // What is missing stays out of the event.
  const given = Object.fromEntries(Object.entries(params).filter(([, value]) => value != null));
  analytics.logEvent(name, given as analytics.EventParams).catch(ignore);
}

/** An operation that sends one event with the parameters made of its arguments. */
function event<Args extends unknown[]>(category: string, name: string, toParams: (...args: Args) => EventRecord) {
  return (...args: Args) => logEvent(name, { event_category: category, ...toParams(...args) });
}

/** As `event`, for a record that the caller may not have: a page opened by a notification knows little of its team. */
function recordEvent<T extends object>(category: string, name: string, toParams: (record: Partial<T>) => EventRecord) {
  return event(category, name, (record?: T | null) => toParams(record ?? {}));
}

const toGroup = ({ gameName, region, language }: Group) => ({ game_name: gameName, region, language });
const toPost = ({ postId, postOwner, username, targetType }: TrackedPost) => ({
  post_id: postId,
  post_type: POST_TYPE[targetType ?? ''],
  post_owner: postOwner,
  player_name: username,
});

const team = (name: string) =>
  recordEvent<TrackedTeam>(CONNECT, name, ({ teamName, ...group }) => ({ team_name: teamName, ...toGroup(group) }));
const club = (name: string) =>
  recordEvent<TrackedClub>(CONNECT, name, ({ clubName, ...group }) => ({ club_name: clubName, ...toGroup(group) }));
const post = (name: string) => recordEvent<TrackedPost>(POST, name, toPost);
const game = (name: string) => event(PLAYER, name, (gameName: Value) => ({ game_name: gameName }));
const player = (name: string) =>
  event(PLAYER, name, (username: Value, target: Value) => ({ player_name: username, target_player: target }));
const search = (category: string) => (term: string) => tracker.search(term, category);
const share = (category: string) => (location: Value) => tracker.share(location, category);

const toBanner = (id: Value, name: Value, creativeName: Value, position: Value) => ({
  promotion_id: id,
  promotion_name: name || creativeName,
  creative_name: creativeName,
  creative_slot: `Home|UpperBanner|${position}`,
  location_id: 'Home',
});
type Banner = Parameters<typeof toBanner>;

/**
 * Reports to analytics who uses the app, which screens are seen and what members do. Every operation returns at once
 * and never fails; `init` and `destory` can be awaited.
 */
export const tracker = {
  username: undefined as string | undefined,

  logEvent,

  async init(member?: TrackedMember | null): Promise<void> {
    // `active` counts on the name as soon as this was called.
    if (member) this.username = member.username ?? undefined;
    try {
      await analytics.setCollectionEnabled(true);
      if (!member) return;
      const { gender, memberID } = member;
      const isKnown = typeof gender === 'string' && gender !== '';
      await Promise.all([
        analytics.setUserId(memberID == null ? null : String(memberID)),
        analytics.setUserProperties({
          gender: isKnown ? gender.charAt(0).toUpperCase() + gender.slice(1) : 'Unknown',
          member_type: 'Player',
        }),
      ]);
    } catch (error) {
      ignore(error);
    }
  },

  async destory(): Promise<void> {
    try {
      await analytics.setCollectionEnabled(false);
      await Promise.all([analytics.setUserId(null), analytics.setUserProperties({ gender: null, member_type: null })]);
    } catch (error) {
      ignore(error);
    }
  },

  /** Reports the time since the member's last visit, and once a day that the member was here. */
  active() {
    const { username } = this;
    if (!username) return;
    const now = Date.now();
    const date = date2YYYYMMDD(now);
    const { lastActiveTimestamp, lastDailyActiveReportedTimestamp } = GlobalStore.tracker;
    if (lastActiveTimestamp > 0) {
      const hours = round((now - lastActiveTimestamp) / HOUR_MS, 2);
      if (hours > 0) logEvent('Time_between_two_active', { date, duration_hour: String(hours), UserID: username });
    }
    GlobalStore.setLastActiveTimestamp(now);
    if (!lastDailyActiveReportedTimestamp || date2YYYYMMDD(lastDailyActiveReportedTimestamp) !== date) {
      logEvent('App_active_time', { date, UserID: username });
      GlobalStore.setLastDailyActiveReportedTimestamp(now);
    }
  },

  screenTracking(path?: string | null) {
    if (path) logEvent('screen_view', { screen_name: path });
  },

  /** Passes on what the tournament's web pages report. */
  webViewTracking: logEvent,

  signin: event(GENERAL, 'sign_in_completed', (method: Value) => ({ method })),
  signout: event(GENERAL, 'sign_out_completed', (method: Value) => ({ method })),
  signup: event(GENERAL, 'sign_up_completed', (method: Value) => ({ method })),
  feedback: event(GENERAL, 'leave_feedback', (category: Value) => ({ question_category: category })),
  claimMissionReward: event(GENERAL, 'claim_mission_reward', (missionId: Value, missionName: Value) => ({
    mission_id: missionId,
    mission_name: missionName,
  })),

  search(term: string, category: string) {
    if (term) logEvent('search', { event_category: GENERAL, search_term: term, search_category: category });
  },
  searchTournament: search('tournament'),
  searchPlayer: search('player'),
  searchTeam: search('team'),
  searchClub: search('club'),
  searchCourse: search('course'),
  searchMessage: search('message'),
  searchPost: search('post'),

  share: event(GENERAL, 'share', (location: Value, category: string) => ({
    share_category: category,
    location_id: location,
  })),
  shareTeamInternalPost: share('team_internal'),
  shareClubInternalPost: share('club_internal'),
  shareClubPublicPost: share('club_public'),
  sharePlayer: share('player'),
  sharePlayerCard: share('player_card'),

  spendVeroZuz: event(COMMERCE, 'spend_virtual_currency', (amount: Value) => ({
    virtual_currency_name: 'veroZuz',
    virtual_currency_value: amount,
  })),
  exchangeVediDado2VeroZuz: event(COMMERCE, 'exchange_virtual_currency', (before: Value, after: Value) => ({
    virtual_currency_name: 'startCoin_to_veroZuz',
    virtual_currency_value_before_exchange: before,
    virtual_currency_value_after_exchange: after,
  })),
  /** A banner came into view, or, without arguments, the pop-up ad was shown. */
  viewPromotion: event(COMMERCE, 'view_promotion', (...banner: Banner | []) =>
    banner.length ? toBanner(...banner) : POP_UP,
  ),
  selectPromotion: event(COMMERCE, 'select_promotion', toBanner),
  selectInterstitial: event(COMMERCE, 'select_promotion', () => POP_UP),

  createTeam: team('create_a_team'),
  createClub: club('create_a_club'),
  sendTeamInvitation: recordEvent<Invitation & { teamName?: Value }>(CONNECT, 'send_team_invitation', (invitation) => ({
    team_name: invitation.teamName,
    player_name: invitation.username,
    target_player: invitation.target,
  })),
  sendClubInvitation: recordEvent<Invitation & { clubName?: Value }>(CONNECT, 'send_club_invitation', (invitation) => ({
    club_name: invitation.clubName,
    player_name: invitation.username,
    target_player: invitation.target,
  })),
  applyTeam: team('apply_to_a_team'),
  cancelApplyTeam: team('abandon_team_application'),
  messageTeam: team('message_a_team'),
  leaveTeam: team('leave_a_team'),
  blockTeam: team('block_a_team'),
  applyClub: club('apply_to_a_club'),
  cancelApplyClub: club('abandon_club_application'),
  followClub: club('follow_a_club'),
  unfollowClub: club('unfollow_a_club'),
  messageClub: club('message_a_club'),
  leaveClub: club('leave_a_club'),
  blockClub: club('block_a_club'),
  wallVideoClick: recordEvent<TrackedPost & { playerId?: Value; article_url?: Value; topicCode?: Value }>(
    CONNECT,
    'post_engage',
    (video) => ({
      ...toPost({ ...video, username: video.playerId }),
      article_url: video.article_url,
      engage_type: 'click_video_play',
      post_category: video.topicCode,
    }),
  ),

  addPost: post('add_post'),
  editPost: post('edit_post'),
  leaveComment: post('leave_a_comment'),
  joinPoll: post('join_a_poll'),
  hidePost: post('hide_post'),
  deletePost: post('delete_post'),
  reactComment: recordEvent<TrackedPost & { emotion?: string }>(POST, 'react_to_post', ({ emotion, ...target }) => ({
    ...toPost(target),
    emotion: EMOTION[emotion ?? ''],
  })),

  connectToGame: game('connect_to_game'),
  deleteGame: game('delete_game'),
  updateGameId: game('update_game_id'),
  followPlayer: player('follow_a_player'),
  unfollowPlayer: player('unfollow_a_player'),
  messagePlayer: player('message_a_player'),
  blockPlayer: player('block_a_player'),
};

// The app and the share extension both find it under this name.
Object.assign(globalThis, { tracker });
