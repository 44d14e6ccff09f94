import { computed } from 'mobx';
import { canOpenLink, type DismissButtonStyle, openInAppBrowser, openLink } from '../../platform/browser';
import { deviceId, osName, versionName } from '../../platform/device';
import { timeZones } from '../../platform/deviceLocale';
import { askToSaveFiles } from '../../platform/permissions';
import { askTrackingPermission } from '../../platform/tracking';
import { getConfig } from '../config';
import { Country } from '../records/Country';
import { GameConfig } from '../records/GameConfig';
import { Language } from '../records/Language';
import { Locale } from '../records/Locale';
import { readStored } from '../records/readStored';
import { TeamLevel } from '../records/TeamLevel';
import { BaseService } from '../requests/BaseService';
import { HttpError } from '../requests/errors';
import { fetchOpenGraph } from '../requests/openGraph';
import { WebUrl } from '../requests/WebUrl';
import { GlobalStore } from '../stores/GlobalStore';
import { I18n } from '../texts/I18n';
import { readList } from '../utils/kinds';
import { DiscordApi } from './DiscordApi';
import { MobileApi, type OrvaneRegistration } from './MobileApi';
import { PublicApi, type RemoteConfig, type RemoteConfigReply } from './PublicApi';
import { TwitchApi } from './TwitchApi';
import { findVideoLink, findYoutubeVideo, hasTwitchVideo, type VideoLink } from './videoLinks';

export interface VideoMeta {
  src: string | null;
  thumbnail: string | null;
  title: string | null;
  platformCode: string;
  videoID: string;
}

const DAY_MS = 24 * 60 * 60 * 1000;
const DOUBLE_TAP_MS = 300;
const NOT_AVAILABLE = 'N/A';

/** What concerns the whole app and no feature: the server's configuration, web pages, video links, this device. */
class AppServiceClass extends BaseService {
  // ── Countries, languages, regions and time zones ──
  // The maps are kept, so that one name asked for outside of a drawing doesn't read all records again.

  @computed({ keepAlive: true }) get countryMap(): ReadonlyMap<string, Country> {
    return new Map(readStored(GlobalStore.countries, Country).map((country) => [country.code, country]));
  }

  @computed get countryOptions() {
    return byName([...this.countryMap.values()].map(({ code, name }) => ({ ID: code, name })));
  }

  @computed({ keepAlive: true }) get languageMap(): ReadonlyMap<number, Language> {
    return new Map(readStored(GlobalStore.languages, Language).map((language) => [language.ID, language]));
  }

  @computed({ keepAlive: true }) get languageCodeMap(): ReadonlyMap<string, Language> {
    return new Map([...this.languageMap.values()].map((language) => [language.code, language]));
  }

  @computed get languageOptions() {
    const languages = [...this.languageMap.values()].map(({ ID, code, name }) => ({ ID, code, name }));
    return [{ ID: '-1', code: undefined, name: I18n.t('all') }, ...byName(languages)];
  }

  @computed({ keepAlive: true }) get localeMap(): ReadonlyMap<number, Locale> {
    return new Map(readStored(GlobalStore.locales, Locale).map((locale) => [locale.ID, locale]));
  }

  @computed get timezoneOptions() {
    return [{ ID: '-1', name: I18n.t('all') }, ...timeZones().map((name) => ({ ID: name, name }))];
  }

  getCountryName(code: string): string {
    return this.countryMap.get(code)?.name || NOT_AVAILABLE;
  }

  getLanguageName(code: string, fallback?: string): string {
    return this.languageCodeMap.get(code)?.name || fallback || NOT_AVAILABLE;
  }

  getLanguage(code: string): Language | undefined {
    return this.languageCodeMap.get(code);
  }

  // ── The server's configuration ──

  /** Always the fresh reply, or null when there is none. A copy of it is kept for one day. */
  async getRemoteConfig(): Promise<RemoteConfigReply | null> {
    const now = Date.now();
    try {
      const reply = await this.runRequest(new PublicApi.QueryRemoteCfg());
      const { remoteCfgLestUpdatedTime: copiedAt, countries, games, imageBaseURL } = GlobalStore;
      // A stamp from the future, left by a clock that was wrong, is no newer copy.
      const isOld = !copiedAt || Math.abs(now - copiedAt) > DAY_MS;
      // Without countries nobody can sign up, and without the address of the pictures none is seen.
      const isWhole = countries.length > 0 && games.length > 0 && !!imageBaseURL;
      if ((isOld || !isWhole) && reply?.config) {
        const copy = copyOf(reply.config);
        GlobalStore.updateConfiguration({ ...copy, remoteCfgLestUpdatedTime: now });
      }
      return reply;
    } catch {
      return null;
    }
  }

  /** Whether the server no longer serves this version of the app. */
  checkForceUpdate(reply: RemoteConfigReply | null): boolean {
    const required = reply?.config?.versions?.mobile;
    if (getConfig().debug || typeof required !== 'string') return false;
    return isNewer(versionParts(required), versionParts(versionName()));
  }

  // ── Web pages ──

  private lastOpened = { address: '', at: 0 };

  /** A double tap on a link opens it once. Whatever can't be opened changes nothing. */
  private async openOnce(address: string, open: (address: string) => Promise<void>): Promise<void> {
    const { lastOpened } = this;
    this.lastOpened = { address, at: Date.now() };
    if (address === lastOpened.address && this.lastOpened.at - lastOpened.at < DOUBLE_TAP_MS) return;
    await open(address).catch(ignore);
  }

  /** Opens the page in the browser, whatever the options. */
  async openInAppBrowserV2(url: string | null | undefined, _options?: unknown): Promise<void> {
    const address = withScheme(url);
    if (address) await this.openOnce(address, openLink);
  }

  async openInAppBrowser(
    url: string | null | undefined,
    { dismissButtonStyle }: { dismissButtonStyle?: DismissButtonStyle } = {},
  ): Promise<void> {
    const address = withScheme(url);
    if (address) await this.openOnce(address, () => openInAppBrowser(address, dismissButtonStyle));
  }

  async openExternalBrowser(url: string): Promise<void> {
    await this.openOnce(url, async () => {
      if (await canOpenLink(url)) await openLink(url);
    });
  }

  showTermOfUse(): Promise<void> {
    return this.openInAppBrowser(new WebUrl.MemberTermOfUse().absoluteUri, { dismissButtonStyle: 'close' });
  }

  showPublicPrivacy(): Promise<void> {
    return this.openInAppBrowser(new WebUrl.PrivacyPolicy().absoluteUri, { dismissButtonStyle: 'close' });
  }

  // ── Videos ──

  async getVideoMetaByURL(url: string): Promise<VideoMeta> {
    const video = this.getVideoPlatformCodeAndVideoID(url);
    if (!video) throw new Error('Failed to get video meta');
    return this.getVideoMeta(video.platformCode, video.videoID);
  }

  async getVideoMeta(platformCode: string, videoID: string): Promise<VideoMeta> {
    const unread = { src: null, thumbnail: null, title: null, platformCode, videoID };
    if (platformCode === 'Youtube') return { ...unread, ...(await youtubeMeta(videoID)) };
    if (platformCode === 'Twitch') return { ...unread, ...(await this.twitchMeta(videoID).catch(() => null)) };
    return unread;
  }

  private async twitchMeta(videoID: string) {
    const { data } = await this.runHttpRequest(new TwitchApi.QueryVideoMeta(videoID));
    const video = data[0];
    const thumbnail = video?.thumbnail_url.replace('%{width}', '480').replace('%{height}', '360');
    return { src: video?.url ?? null, title: video?.title ?? null, thumbnail: thumbnail ?? null };
  }

  isYoutubeUrl(text: string): boolean {
    return findYoutubeVideo(text) !== undefined;
  }

  isTwitchVideoUrl(text: string): boolean {
    return hasTwitchVideo(text);
  }

  getVideoPlatformCodeAndVideoID(text: string): VideoLink | null {
    return findVideoLink(text);
  }

  // ── The member's accounts elsewhere ──

  async getTwitchUserInfo(accessToken: string) {
    const request = new TwitchApi.QueryUser(accessToken);
    const reply = await this.runHttpRequest(request).catch(() => null);
    const user = reply?.data?.[0];
    if (!user) throw new HttpError('Failed to fetch Twitch user');
    return user;
  }

  async getDiscordUserInfo(accessToken: string) {
    const user = await this.runHttpRequest(new DiscordApi.QueryUser(accessToken)).catch(() => null);
    if (!user) throw new HttpError('Failed to fetch Discord user');
    return user;
  }

  // ── This device ──

  askExternalStoragePermissions(): Promise<boolean> {
    return askToSaveFiles({
      title: I18n.t('permission_storage_title'),
      message: I18n.t('permission_storage_desc'),
      buttonPositive: I18n.t('btn_ok'),
    }).catch(() => false);
  }

  askAppTrackingTransParency(): Promise<boolean> {
    return askTrackingPermission();
  }

  async setFcmToken(token: string): Promise<null> {
    await this.runRequest(new MobileApi.SetFCMToken(osName(), deviceId(), token)).catch(ignore);
    return null;
  }

  /** Before the app changes to another region, that one's code is given. */
  async setLocale(code?: string): Promise<null> {
    await this.runRequest(new MobileApi.SetLocale(code)).catch(ignore);
    return null;
  }

  /** Registers the member with the translation service. */
  orvaneCheck(
    memberId: number,
    username: string,
    email: string,
    gender: string | null = null,
    birthday: string | null = null,
  ): Promise<OrvaneRegistration | null> {
    return this.runRequest(new MobileApi.OrvaneCheck(memberId, username, email, gender, birthday)).catch(() => null);
  }
}

const ignore = () => {};

interface WireType {
  fromJSON(json: never): { serialize(): object };
}

/** What the app couldn't read later on is left out now. With nothing left, the former list stays. */
function texts(list: unknown, type: WireType): string[] | undefined {
  const records = readList(list, (json) => JSON.stringify(type.fromJSON(json).serialize()));
  return records.length > 0 ? records : undefined;
}

function copyOf({ domains, apiKeys, rules, ...config }: RemoteConfig): Partial<typeof GlobalStore> {
  return {
    games: texts(config.gamesV2, GameConfig),
    countries: texts(config.countries, Country),
    languages: texts(config.languages, Language),
    locales: texts(config.locales, Locale),
    teamLevels: texts(config.team_lvs, TeamLevel),
    imageBaseURL: domains?.image ?? null,
    gameDataBaseURL: domains?.game_api ?? null,
    twitchClientID: apiKeys?.twitch_clientid ?? null,
    discordClientID: apiKeys?.discord_clientid ?? null,
    sendbirdAppID: apiKeys?.sendbird ?? null,
    googleClientID: apiKeys?.google_login ?? null,
    appleClientID: apiKeys?.apple_clientid ?? null,
    gameVersions: config.game_version ?? null,
    postTopicCodes: config.post_topic_codes ?? null,
    wallHashtagRegex: rules?.wall_hashtag_regex ?? null,
  };
}

function byName<Option extends { name: string }>(options: Option[]): Option[] {
  const key = ({ name }: Option) => name.toUpperCase();
  return options.sort((a, b) => (key(a) < key(b) ? -1 : key(a) > key(b) ? 1 : 0));
}

/** Each part is the number it begins with, or NaN, which is neither newer nor older than any other. */
const versionParts = (version: string) =>
  version
    .trim()
    .split('.')
    .map((part) => Number.parseInt(part, 10));

function isNewer(required: readonly number[], own: readonly number[]): boolean {
  for (let i = 0; i < 3; i++) {
    const [wanted = Number.NaN, present = Number.NaN] = [required[i], own[i]];
    if (wanted !== present) return wanted > present;
  }
  return false;
}

function withScheme(url: string | null | undefined): string {
  const address = url?.trim();
  if (!address) return '';
  return /^https?:\/\//i.test(address) ? address : `https://${address}`;
}

async function youtubeMeta(videoID: string) {
  const { url, image, title } = await fetchOpenGraph(`https://www.youtube.com/watch?v=${encodeURIComponent(videoID)}`);
  return { src: url ?? null, thumbnail: image ?? null, title: title ?? null };
}

export const AppService = new AppServiceClass();
