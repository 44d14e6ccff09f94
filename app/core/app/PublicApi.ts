import type { GameTagJSON } from '../games/RankTag';
import type { CountryJSON } from '../records/Country';
import type { GameConfigJSON } from '../records/GameConfig';
import type { LanguageJSON } from '../records/Language';
import type { LocaleJSON } from '../records/Locale';
import type { TeamLevelJSON } from '../records/TeamLevel';
import { ApiRequest } from '../requests/ApiRequest';

/** How the server sets up the app. */
export interface RemoteConfig {
  gamesV2?: readonly GameConfigJSON[];
  countries?: readonly CountryJSON[];
  languages?: readonly LanguageJSON[];
  locales?: readonly LocaleJSON[];
  team_lvs?: readonly TeamLevelJSON[];
  domains?: { image?: string; game_api?: string };
  apiKeys?: {
    twitch_clientid?: string;
    discord_clientid?: string;
    sendbird?: string;
    google_login?: string;
    apple_clientid?: string;
  };
  game_version?: Record<string, unknown>;
  post_topic_codes?: unknown[];
  rules?: { wall_hashtag_regex?: string };
  /** `mobile`: the lowest version that may run. */
  versions?: { mobile?: string };
}

export interface RemoteConfigReply {
  config?: RemoteConfig;
}

class QueryRemoteCfg extends ApiRequest<RemoteConfigReply | null> {
  constructor() {
    super('get', '/api/public/remote-config', false, true);
    this.addQuery('platform', 'webfront');
  }
}

class ValidateUsername extends ApiRequest {
  constructor(username: string) {
    super('get', '/api/public/username-validation');
    this.addQuery('username', username);
  }
}

const CATEGORY = {
  POSITION: 'position',
  RANKING: 'ranking',
  GAME_MAP: 'game_map',
  GAME_MODE: 'game_mode',
  FEATURE_TAG: 'feature_tag',
  VERSION: 'version',
  KEY_STATE: 'key_stats',
} as const;

type Category = (typeof CATEGORY)[keyof typeof CATEGORY];

interface GameFilters {
  filters?: { [category in Category]?: { option_list?: readonly GameTagJSON[] } };
}

class QueryGameFilter extends ApiRequest<GameFilters | null> {
  static readonly CATEGORY = CATEGORY;
  override readonly isWrite = false;

  constructor(gameCode: string, categories: readonly Category[]) {
    super('post', '/api/public/game-filter');
    this.addData({ game_code: gameCode, category_list: categories });
  }
}

/** Endpoints that need no sign-in. */
export const PublicApi = { QueryRemoteCfg, ValidateUsername, QueryGameFilter };
