import { action, actionBound, observable, observableRef } from 'mobx';
import { Dimensions } from 'react-native';
import type { Prompt } from './Prompt';
import {
  type RestoreOptions,
  readCopy,
  readSecret,
  restoreFields,
  writeOnChange,
  writeSecret,
  writeSecretOnChange,
} from './persist';

const KEY = 'GLOBALSTORE';
const CHAT_TOKEN = 'chatToken';
const DAY_MS = 24 * 60 * 60 * 1000;

/** The member's login at the chat service. */
export interface ChatConfig {
  uid?: string;
  /** Lies in the protected storage, never in the plain copy. */
  token?: string;
  nickname?: string;
  profileUrl?: string;
  hasEverLoggedIn?: boolean;
  isActive?: boolean;
  isOnline?: boolean;
  lastSeenAt?: number;
  isShadowBlocked?: boolean;
}

/** What the member blocked, by id. */
export type BlockList = Map<string | number, unknown>;

type StoredRecord = Record<string, unknown>;

const noActivity = () => ({
  lastActiveTimestamp: 0,
  lastDailyActiveReportedTimestamp: 0,
  lastSocialWallEnteredTimestamp: 0,
  lastTeamSearchEnteredTimestamp: 0,
});

/** The stored members, in the order of the stored copy. */
const FIELDS = [
  'windowWidth',
  'windowHeight',
  'remoteCfgLestUpdatedTime',
  'games',
  'countries',
  'languages',
  'locales',
  'teamLevels',
  'imageBaseURL',
  'gameDataBaseURL',
  'twitchClientID',
  'discordClientID',
  'googleClientID',
  'appleClientID',
  'sendbirdAppID',
  'postTopicCodes',
  'notificationAllowed',
  'locale',
  'gameVersions',
  'loginMethod',
  'wallHashtagRegex',
  'chatConfig',
  'fcmToken',
  'apnsToken',
  'playerRecentSearches',
  'clubForumPostRecentSearches',
  'clubHomePostRecentSearches',
  'teamPostRecentSearches',
  'personalPostRecentSearches',
  'tournamentRecentSearches',
  'clubTournamentRecentSearches',
  'teamRecentSearches',
  'clubRecentSearches',
  'courseRecentSearches',
  'remindPostRule',
  'appTutorial',
  'firstTimeRecommended',
  'copilot',
  'orvaneIntroduce',
  'orvaneBetterExp',
  'orvaneAgreement',
  'lastAnnouncement',
  'memberStatisticColumn',
  'stickersHistory',
  'tracker',
  'messageTracker',
] as const;

/** What the whole app shares and keeps: the server's configuration, settings, counters, one-time hints and prompts. */
export class AppStore {
  /** Size of the window at the very first launch. */
  @observable accessor windowWidth = Dimensions.get('window').width || 320;
  @observable accessor windowHeight = Dimensions.get('window').height || 480;

  // Copy of the server's configuration. The five record lists hold one JSON text for each record.
  /** When the copy was taken, in milliseconds; null asks the next start for a new one. */
  @observable accessor remoteCfgLestUpdatedTime: number | null = null;
  @observable accessor games: string[] = [];
  @observable accessor countries: string[] = [];
  @observable accessor languages: string[] = [];
  @observable accessor locales: string[] = [];
  @observable accessor teamLevels: string[] = [];
  @observable accessor imageBaseURL: string | null = null;
  @observable accessor gameDataBaseURL: string | null = null;
  @observable accessor twitchClientID: string | null = null;
  @observable accessor discordClientID: string | null = null;
  @observable accessor googleClientID: string | null = null;
  @observable accessor appleClientID: string | null = null;
  @observable accessor sendbirdAppID: string | null = null;
  @observable accessor postTopicCodes: unknown[] | null = [];
  @observable accessor gameVersions: StoredRecord | null = {};
  /** The characters that end a hashtag. */
  @observable accessor wallHashtagRegex: string | null = '';

  /** Colour behind all screens. */
  @observable accessor backgroundColor: string | null = null;
  @observable accessor notificationAllowed = true;
  /** One of `LOCALE_CODE`. */
  @observable accessor locale: string | null = null;
  /** One of `AUTH_METHOD`. */
  @observable accessor loginMethod: string | null = null;
  @observable accessor chatConfig: ChatConfig = {};
  @observable accessor chatUnreadCount = 0;
  @observable accessor notificationCount = 0;
  @observable accessor fcmToken: string | null = null;
  @observable accessor apnsToken: string | null = null;
  clubBlockList: BlockList = new Map();
  memberBlockList: BlockList = new Map();
  teamBlockList: BlockList = new Map();

  // What the member searched for, oldest first.
  @observable accessor playerRecentSearches: string[] = [];
  @observable accessor clubForumPostRecentSearches: string[] = [];
  @observable accessor clubHomePostRecentSearches: string[] = [];
  @observable accessor teamPostRecentSearches: string[] = [];
  @observable accessor personalPostRecentSearches: string[] = [];
  @observable accessor tournamentRecentSearches: string[] = [];
  @observable accessor clubTournamentRecentSearches: string[] = [];
  @observable accessor teamRecentSearches: string[] = [];
  @observable accessor clubRecentSearches: string[] = [];
  @observable accessor courseRecentSearches: string[] = [];

  // One-time hints: true while still to be shown.
  @observable accessor remindPostRule = true;
  @observable accessor appTutorial = true;
  @observable accessor firstTimeRecommended = true;
  @observable accessor copilot = { mission: true, home: true, playerCard: true };
  @observable accessor orvaneIntroduce = true;
  @observable accessor orvaneBetterExp = true;
  @observable accessor orvaneAgreement = true;

  @observable accessor showOrvaneAgreement = false;
  @observable accessor showDeleteAccountMessage = false;
  @observable accessor isShowBusyCursor = false;
  /** The first one is shown. */
  @observableRef accessor prompts: readonly Prompt[] = [];
  /** The announcement that the member closed last. */
  @observable accessor lastAnnouncement: StoredRecord = {};
  @observable accessor memberStatisticColumn: StoredRecord = {};
  /** Newest first. */
  @observable accessor stickersHistory: StoredRecord[] = [];
  @observable accessor tracker = noActivity();
  /** When a message to a conversation partner was last reported to analytics, by the partner's key. */
  @observable accessor messageTracker: Record<string, number> = {};
  forceUpdateTeamDetail = false;
  /** The running start of the translation service, while it runs. */
  initOrvaneService?: Promise<unknown>;
  private restored: Promise<true> | null = null;

  /** Start-up runs again after each sign-in; the stored copy is read by the first run only. */
  init(options?: RestoreOptions): Promise<true> {
    this.restored ??= this.restore(options);
    return this.restored;
  }

  private async restore(options: RestoreOptions = {}): Promise<true> {
    const copy = readCopy(KEY);
    const stored = (copy?.chatConfig ?? {}) as ChatConfig;
    // Earlier versions kept the token in the plain copy.
    if (stored.token && !options.isExtension) await writeSecret(CHAT_TOKEN, stored.token);
    // Without its token the login is loaded again, as at every start.
    const token = stored.token ?? (stored.uid && (await readSecret(CHAT_TOKEN).catch(() => null)));
    const persistence = {
      key: KEY,
      fields: FIELDS,
      formats: {
        chatConfig: {
          write: ({ token: _, ...plain }: ChatConfig) => plain,
          read: () => (token ? { ...stored, token } : stored),
        },
      },
    };
    if (copy) restoreFields<AppStore>(this, copy, persistence);
    writeSecretOnChange(CHAT_TOKEN, () => this.chatConfig.token);
    writeOnChange<AppStore>(this, persistence, { ...options, writeBack: copy !== null });
    return true;
  }

  @action firstTimeRecommendDone() {
    this.firstTimeRecommended = false;
  }

  @action orvaneAgreementPass() {
    this.orvaneAgreement = false;
  }

  @action orvaneAgreementShow() {
    this.showOrvaneAgreement = true;
  }

  @action orvaneAgreementClose() {
    this.showOrvaneAgreement = false;
  }

  @action orvaneIntroduceDone() {
    this.orvaneIntroduce = false;
  }

  @action doNotShowOrvaneBetterExpAgain() {
    this.orvaneBetterExp = false;
  }

  @action doNotRemindPostRule() {
    this.remindPostRule = false;
  }

  @action updateChatConfig(config: ChatConfig) {
    this.chatConfig = config;
  }

  @action updateFcmToken(token: string | null) {
    this.fcmToken = token;
  }

  @action updateApnsToken(token: string | null) {
    this.apnsToken = token;
  }

  @action updateShowDeleteAccountMessage(isShown: boolean) {
    this.showDeleteAccountMessage = isShown;
  }

  @action addPrompt(prompt: Prompt) {
    this.prompts = [...this.prompts, prompt];
  }

  @action shiftPrompt() {
    if (this.prompts.length > 0) this.prompts = this.prompts.slice(1);
  }

  @action updateNotificationAllowed(isAllowed: boolean) {
    this.notificationAllowed = isAllowed;
  }

  @action updateNotificationUnreadCount(count: number) {
    this.notificationCount = count;
  }

  @action updateChatUnreadCount(count: number) {
    this.chatUnreadCount = count;
  }

  @action updateMemberStatisticsColumn(key: string, value: unknown) {
    this.memberStatisticColumn = { ...this.memberStatisticColumn, [key]: value };
  }

  @action setLastActiveTimestamp(ms: number) {
    this.tracker.lastActiveTimestamp = ms;
  }

  @action setLastDailyActiveReportedTimestamp(ms: number) {
    this.tracker.lastDailyActiveReportedTimestamp = ms;
  }

  /** Whether a message to this partner is to be reported: the first one, and again after two whole days. */
  @action checkAndUpdateMessageTracker(key: string | null | undefined): boolean {
    if (key == null) return false;
    const now = Date.now();
    const last = this.messageTracker[key];
    if (last !== undefined && Math.trunc(Math.abs(now - last) / DAY_MS) <= 1) return false;
    this.messageTracker[key] = now;
    return true;
  }

  /** What belonged to the member goes. The device's own settings and the server's configuration stay. */
  @action clearWhileLogout() {
    this.remoteCfgLestUpdatedTime = null;
    this.lastAnnouncement = {};
    this.isShowBusyCursor = false;
    this.playerRecentSearches = [];
    this.clubForumPostRecentSearches = [];
    this.clubHomePostRecentSearches = [];
    this.teamPostRecentSearches = [];
    this.personalPostRecentSearches = [];
    this.tournamentRecentSearches = [];
    this.clubTournamentRecentSearches = [];
    this.teamRecentSearches = [];
    this.clubRecentSearches = [];
    this.courseRecentSearches = [];
    this.notificationAllowed = true;
    this.appTutorial = true;
    this.fcmToken = null;
    this.apnsToken = null;
    this.chatConfig = {};
    this.chatUnreadCount = 0;
    this.notificationCount = 0;
    this.memberStatisticColumn = {};
    this.stickersHistory = [];
    this.remindPostRule = true;
    this.orvaneIntroduce = true;
    this.orvaneBetterExp = true;
    this.orvaneAgreement = true;
    this.tracker = noActivity();
    this.messageTracker = {};
    this.clubBlockList = new Map();
    this.memberBlockList = new Map();
    this.teamBlockList = new Map();
  }

  @actionBound setLastSocialWallEnteredTimestamp(ms: number) {
    this.tracker.lastSocialWallEnteredTimestamp = ms;
  }

  @actionBound setLastTeamSearchEnteredTimestamp(ms: number) {
    this.tracker.lastTeamSearchEnteredTimestamp = ms;
  }

  @actionBound setLoginMethod(method: string | null) {
    this.loginMethod = method;
  }
}

export const GlobalStore = new AppStore();
