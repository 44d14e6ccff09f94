import { GAME_CODE } from '../../core/games/gameCodes';
import { toDurationStr, toPercentage, toRoundStr } from '../../core/utils/numbers';
import { asShown, GameDataAggregator, type GameStatsResult, requireAll, rootOf } from './GameDataAggregator';
import { type PubgModeJSON, PubgQueries } from './PubgQueries';

const { GAME_MODE } = PubgQueries.QueryRecentProfile;

export interface PubgModeStats {
  gameMode: string;
  gamePlayed?: number | null;
  /** Address of the badge. */
  rankLevelIcon: string;
  survivedPoint?: number | null;
  rpRank: string;
  top10Rate: number;
  top10RateStr: string;
  avgKD: string;
  mostKill?: number | null;
  headShotRate: string;
  avgDamage: string;
  avgRank: string;
  survival: string;
  longestKill: string;
}

/** The modes are played in the third or in the first person. */
export interface PubgRecentProfile {
  name?: string | null;
  season?: string | number | null;
  ranked: { tpp?: PubgModeStats; fpp?: PubgModeStats };
  tpp: readonly PubgModeStats[];
  fpp: readonly PubgModeStats[];
  total: PubgModeStats | null;
}

const THIRD_PERSON: readonly string[] = [GAME_MODE.DUO, GAME_MODE.SOLO, GAME_MODE.SQUAD];
const FIRST_PERSON: readonly string[] = [GAME_MODE.SQUAD_FPP, GAME_MODE.DUO_FPP, GAME_MODE.SOLO_FPP];

export class PubgAggregator extends GameDataAggregator {
  readonly gameCode = GAME_CODE.PUBG;

  /** The server knows no recent matches of this game. */
  async getGameStats(name: string): Promise<GameStatsResult<PubgRecentProfile, never>> {
    return { recentProfile: await this._getRecentProfile(name), recentMatches: null };
  }

  async _getRecentProfile(name: string): Promise<PubgRecentProfile | null> {
    requireAll(name);
    return this.read(new PubgQueries.QueryRecentProfile(name), (data) => {
      const profile = rootOf(data, 'norvikPubgRecentStatsGetPlayerProfile');
      const modes = (profile.playerStatsByGameMode ?? []).map((mode) => this.toMode(mode));
      const last = (name: string) => modes.findLast(({ gameMode }) => gameMode === name);
      const all = (names: readonly string[]) => modes.filter(({ gameMode }) => names.includes(gameMode));
      return {
        name: profile.name,
        season: profile.season,
        ranked: { tpp: last(GAME_MODE.RANKED_SQUAD), fpp: last(GAME_MODE.RANKED_SQUAD_FPP) },
        tpp: all(THIRD_PERSON),
        fpp: all(FIRST_PERSON),
        total: last(GAME_MODE.TOTAL) ?? null,
      };
    });
  }

  private toMode(mode: PubgModeJSON): PubgModeStats {
    const { gameMode, gamePlayed, survivedPoint, mostKill, top10Rate } = mode;
    return {
      gameMode,
      gamePlayed: asShown(gamePlayed),
      survivedPoint,
      mostKill,
      rankLevelIcon: this.badgeOf(this.tierOf(mode.ranking)),
      rpRank: `#${mode.RPrank ?? 0}`,
      top10Rate: top10Rate ?? 0,
      top10RateStr: toPercentage(top10Rate, 1),
      avgKD: toRoundStr(mode.kd),
      headShotRate: toPercentage(mode.headShotRate, 1),
      avgDamage: toRoundStr(mode.avgDamage, 0),
      avgRank: toRoundStr(mode.avgRank),
      survival: toDurationStr(mode.survival),
      longestKill: toRoundStr(mode.longestKill),
    };
  }

  private tierOf(ranking: string | null | undefined) {
    if (!ranking || ranking === 'UNKNOWN') return this.getRankTier(0);
    const place = Number.parseInt(ranking, 10);
    return Number.isNaN(place) ? null : this.getRankTier(place);
  }
}
