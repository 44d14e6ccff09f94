import { action, actionBound, observable, observableRef } from 'mobx';
import { Dimensions } from 'react-native';
import { asFlag, asList, asListOf, asMapOf, asNumber, asRecord, asText, attempt, orNull } from '../utils/kinds';
import type { Prompt } from './Prompt';
import {
  namesOf,
  type RestoreOptions,
  readCopy,
  readSecret,
  restoreFields,
  type StoredFields,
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
const allTours = () => ({ mission: true, home: true, playerCard: true });

const asTexts = asListOf(asText);
const asTextOrNull = orNull(asText);
/** Every call carries it, and a server refuses what is none. */
const asLocale = (stored: string) => /^[a-z]{2}([_-]\w+)?$/.exec(stored)?.[0] ?? null;

/** The stored members, in the order of the stored copy. */
const FIELDS: StoredFields<AppStore> = {
  windowWidth: asNumber,
  windowHeight: asNumber,
  remoteCfgLestUpdatedTime: orNull(asNumber),
  games: asTexts,
  countries: asTexts,
  languages: asTexts,
  locales: asTexts,
  teamLevels: asTexts,
  imageBaseURL: asTextOrNull,
  gameDataBaseURL: asTextOrNull,
  twitchClientID: asTextOrNull,
  discordClientID: asTextOrNull,
  googleClientID: asTextOrNull,
  appleClientID: asTextOrNull,
  sendbirdAppID: asTextOrNull,
  postTopicCodes: orNull(asList),
  notificationAllowed: asFlag,
  locale: asLocale,
  gameVersions: orNull(asRecord),
  loginMethod: asTextOrNull,
  wallHashtagRegex: asTextOrNull,
  chatConfig: asRecord,
  fcmToken: asTextOrNull,
  apnsToken: asTextOrNull,
  playerRecentSearches: asTexts,
  clubForumPostRecentSearches: asTexts,
  clubHomePostRecentSearches: asTexts,
  teamPostRecentSearches: asTexts,
  personalPostRecentSearches: asTexts,
  tournamentRecentSearches: asTexts,
  clubTournamentRecentSearches: asTexts,
  teamRecentSearches: asTexts,
  clubRecentSearches: asTexts,
  courseRecentSearches: asTexts,
  remindPostRule: asFlag,
  appTutorial: asFlag,
  firstTimeRecommended: asFlag,
  copilot: (stored) => ({ ...allTours(), ...asMapOf(asFlag)(stored) }),
  orvaneIntroduce: asFlag,
  orvaneBetterExp: asFlag,
  orvaneAgreement: asFlag,
  lastAnnouncement: asRecord,
  memberStatisticColumn: asRecord,
  stickersHistory: asListOf(asRecord),
  tracker: (stored) => ({ ...noActivity(), ...asMapOf(asNumber)(stored) }),
  messageTracker: asMapOf(asNumber),
};

/** What belongs to the device or is the same for everybody. A stored member that isn't named here goes at sign-out. */
const STAYING: readonly (keyof AppStore)[] = [
  'windowWidth',
  'windowHeight',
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
  'locale',
  'gameVersions',
  'loginMethod',
  'wallHashtagRegex',
  'firstTimeRecommended',
  'copilot',
];

const OF_THE_MEMBER: readonly (keyof AppStore)[] = [
  ...namesOf(FIELDS).filter((name) => !STAYING.includes(name)),
  // These are never stored.
  'isShowBusyCursor',
  'chatUnreadCount',
  'notificationCount',
  'clubBlockList',
  'memberBlockList',
  'teamBlockList',
  'initOrvaneService',
];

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
  @observable accessor copilot = allTours();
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
    const stored: ChatConfig = attempt(asRecord, copy?.chatConfig)?.value ?? {};
    // Earlier versions kept the token in the plain copy.
    if (stored.token && !options.isExtension) await writeSecret(CHAT_TOKEN, stored.token);
    // Without its token the login is loaded again, as at every start.
    const token = stored.token ?? (stored.uid && (await readSecret(CHAT_TOKEN).catch(() => null)));
    if (copy) restoreFields<AppStore>(this, { ...copy, chatConfig: token ? { ...stored, token } : stored }, FIELDS);
    writeSecretOnChange(CHAT_TOKEN, () => this.chatConfig.token);
    const write = { chatConfig: ({ token: _, ...plain }: ChatConfig) => plain };
    writeOnChange<AppStore>(this, { key: KEY, fields: FIELDS, write }, { ...options, writeBack: copy !== null });
    return true;
  }

  /** Takes all values at once. One of another kind than the app counts on leaves the former value. */
  @action updateConfiguration(copy: Partial<AppStore>) {
    restoreFields<AppStore>(this, copy, FIELDS);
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
    const fresh = new AppStore();
    for (const name of OF_THE_MEMBER) Object.assign(this, { [name]: fresh[name] });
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
