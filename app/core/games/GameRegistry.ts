import Desktop from '@phosphor-icons/core/assets/regular/desktop.svg';
import DeviceMobile from '@phosphor-icons/core/assets/regular/device-mobile.svg';
import DotsThreeCircle from '@phosphor-icons/core/assets/regular/dots-three-circle.svg';
import GameController from '@phosphor-icons/core/assets/regular/game-controller.svg';
import { computed } from 'mobx';
import { PublicApi } from '../app/PublicApi';
import type { BoundGameId } from '../records/BoundGameId';
import { GameConfig } from '../records/GameConfig';
import type { ImageInfo } from '../records/ImageInfo';
import { readStored } from '../records/readStored';
import { BaseService, type PageMeta } from '../requests/BaseService';
import { WebUrl } from '../requests/WebUrl';
import { GlobalStore } from '../stores/GlobalStore';
import { I18n } from '../texts/I18n';
import { asListOf } from '../utils/kinds';
import { GAME_CODE } from './gameCodes';
import { type PlayerFilters, Search } from './playerSearchApi';
import { RankTag } from './RankTag';
import { RecentCache } from './RecentCache';
import { SuggestedPlayer } from './SuggestedPlayer';

export interface GameServer {
  ID: number;
  code: string;
  name: string;
  searchable: boolean;
}

export interface GameOption {
  ID: number | string;
  code: string;
  name: string;
  cover: ImageInfo | string | null;
}

export interface GameTags {
  rankings: readonly RankTag[];
  positions: readonly RankTag[];
}

export interface PlayerSearchResult extends PageMeta {
  players: readonly SuggestedPlayer[];
  /** Members left out because the signed-in member blocked them. */
  blockCount: number;
}

export interface GameStats {
  recentProfile: unknown;
  recentMatches: unknown;
}

interface StatisticsAggregator {
  getGameStats(...ids: unknown[]): Promise<GameStats>;
}

/** Makes what reads the statistics of one game. It runs its queries through the registry. */
export interface StatisticsFactory {
  create(gameCode: string, registry: GameRegistryClass): StatisticsAggregator;
}

const HOUR_MS = 60 * 60 * 1000;
const GAMES_WITH_STATISTICS: readonly string[] = Object.values(GAME_CODE);

const PLATFORMS = new Map([
  ['pc', { name: 'PC', icon: Desktop }],
  ['mobile', { name: 'Mobile', icon: DeviceMobile }],
  ['arcade', { name: 'Arcade', icon: DotsThreeCircle }],
  ['playstation', { name: 'PS', icon: GameController }],
  ['switch', { name: 'Switch', icon: GameController }],
  ['xbox', { name: 'Xbox', icon: GameController }],
]);

/** All games of the app: the catalogue that came with the server's configuration, and what can be asked about a game. */
class GameRegistryClass extends BaseService {
  private readonly tags = new RecentCache<GameTags>(10, HOUR_MS);
  private loadStatistics: (() => Promise<StatisticsFactory>) | null = null;
  private aggregators: Promise<ReadonlyMap<string, StatisticsAggregator>> | null = null;

  /** Kept, so that one name asked for outside of a drawing doesn't read the whole catalogue again. */
  @computed({ keepAlive: true }) get gameMap(): ReadonlyMap<string, GameConfig> {
    return new Map(readStored(GlobalStore.games, GameConfig).map((game) => [game.code, game]));
  }

  // ── One game ──

  getGameName(gameCode: string): string | undefined {
    return this.gameMap.get(gameCode)?.name;
  }

  getGameShortName(gameCode: string): string | undefined {
    return this.gameMap.get(gameCode)?.shortName;
  }

  getGameIcon(gameCode: string): ImageInfo | null | undefined {
    return this.gameMap.get(gameCode)?.icon;
  }

  getGameTheme(gameCode: string): ImageInfo | null | undefined {
    return this.gameMap.get(gameCode)?.theme;
  }

  /** The member's own picture for the game, if there is one. */
  getInterestedGameCover({ code, customCover }: Pick<BoundGameId, 'code' | 'customCover'>) {
    return customCover ?? this.gameMap.get(code)?.cover;
  }

  getServers(gameCode: string): GameServer[] {
    const servers = this.gameMap.get(gameCode)?.servers ?? [];
    return servers.map(({ game_server_id, game_server_code, name, is_searchable }) => ({
      ID: game_server_id,
      code: game_server_code,
      name,
      searchable: is_searchable,
    }));
  }

  getServerByCode(gameCode: string, serverCode: string): GameServer | undefined {
    return this.getServers(gameCode).find(({ code }) => code === serverCode);
  }

  getGameServerName(gameCode: string, serverCode: string): string {
    return this.getServerByCode(gameCode, serverCode)?.name ?? I18n.t('social_create_basic_info_team_server_global');
  }

  getRankTier(gameCode: string, index?: number | null) {
    return this.gameMap.get(gameCode)?.rankTiers[index ?? 0] ?? null;
  }

  // ── Platforms ──

  getGamePlatformOptions(gameCode: string) {
    const platforms = this.gameMap.get(gameCode)?.platforms ?? [];
    return platforms.map((code) => ({ ID: code, name: this.getPlatformName(code), icon: this.getPlatformIcon(code) }));
  }

  /** Drawn as `<Icon width={18} height={18} fill={colour} />`. */
  getPlatformIcon(platformCode: string) {
    return PLATFORMS.get(platformCode)?.icon ?? DotsThreeCircle;
  }

  getPlatformName(platformCode: string): string {
    return PLATFORMS.get(platformCode)?.name ?? I18n.t('tournament_info_reward_other');
  }

  // ── Option lists: the first one is "all" ──

  @computed get gameOptions(): GameOption[] {
    const games = [...this.gameMap.values()].sort((a, b) => a.sort - b.sort);
    return [
      { ID: '-1', code: '-1', name: I18n.t('all'), cover: new WebUrl.AllGameIcon().absoluteUri },
      ...games.map(({ ID, code, shortName, cover }) => ({ ID, code, name: shortName, cover })),
    ];
  }

  @computed get allPlatformOptions() {
    return [{ ID: '-1', name: I18n.t('all') }, ...Array.from(PLATFORMS, ([code, { name }]) => ({ ID: code, name }))];
  }

  // ── What the servers know ──

  /** The ranks and positions of a game, asked for once an hour. */
  async getGameTags(gameCode: string): Promise<GameTags> {
    const known = this.tags.get(gameCode);
    if (known) return known;
    const { POSITION, RANKING } = PublicApi.QueryGameFilter.CATEGORY;
    const reply = await this.runRequest(new PublicApi.QueryGameFilter(gameCode, [POSITION, RANKING]));
    const tags = {
      rankings: (reply?.filters?.ranking?.option_list ?? []).map(RankTag.fromJSON),
      positions: (reply?.filters?.position?.option_list ?? []).map(RankTag.fromJSON),
    };
    this.tags.set(gameCode, tags);
    return tags;
  }

  /** Never fails: without an answer nobody was found. */
  async searchPlayers(
    filters: PlayerFilters,
    searchText: string | null | undefined,
    sortBy: string,
    order: string,
    limit: number,
    pageNo: number,
  ): Promise<PlayerSearchResult> {
    const nobody = { players: [], current: 0, pages: 0, total: 0, blockCount: 0 };
    try {
      const reply = await this.runRequest(new Search(filters, searchText, sortBy, order, limit, pageNo));
      if (!reply?.member_list) return nobody;
      const all = asListOf(SuggestedPlayer.fromJSON)(reply.member_list);
      const players = all.filter(({ memberId }) => !isBlocked(memberId));
      return {
        players,
        ...this.getPageMeta(reply.meta_page),
        blockCount: all.length - players.length,
      };
    } catch (failed) {
      return { ...nobody, failed };
    }
  }

  /** The shell names where the statistics lie; they are loaded when a member first looks at some. */
  provideStatistics(load: () => Promise<StatisticsFactory>): void {
    this.loadStatistics = load;
    this.aggregators = null;
  }

  /** `ids`: the member's id in the game, and for some games the code of the server. */
  async getGameStats(gameCode: string, ...ids: unknown[]): Promise<GameStats> {
    const aggregator = GAMES_WITH_STATISTICS.includes(gameCode) && (await this.getAggregators()).get(gameCode);
    if (!aggregator) throw new Error(`getAggregator, unsupported game: ${gameCode}`);
    return aggregator.getGameStats(...ids);
  }

  private getAggregators() {
    this.aggregators ??= this.createAggregators().catch((error) => {
      this.aggregators = null; // The next call loads again.
      throw error;
    });
    return this.aggregators;
  }

  private async createAggregators() {
    const factory = await this.loadStatistics?.();
    if (!factory) throw new Error('The game statistics are not provided yet.');
    return new Map(GAMES_WITH_STATISTICS.map((code) => [code, factory.create(code, this)]));
  }
}

const isBlocked = (memberId: number) => GlobalStore.memberBlockList.has(String(memberId));

export type { GameRegistryClass };
export const GameRegistry = new GameRegistryClass();
