import { GAME_CODE } from '../../core/games/gameCodes';
import { toPercentage, toRoundStr } from '../../core/utils/numbers';
import {
  asShown,
  countGames,
  GameDataAggregator,
  type GameStatsResult,
  type MatchesSummary,
  requireAll,
  rootOf,
  toPlayedRate,
} from './GameDataAggregator';
import { type LolChampionJSON, LolImages, type LolMatchesJSON, LolQueries } from './LolQueries';

/** How the member stands in one ranked queue. */
export interface LolRankRow {
  gameMode: string;
  wins: string;
  losses: string;
  winRate: string;
  rankLP: string;
  rankLevel?: string | null;
  /** Address of the badge. */
  rankLevelIcon: string;
}

export interface LolChampionStats {
  id: string | number;
  icon: string;
  avgKDA: string;
  winRate: string;
  wins: string;
  losses: string;
}

export interface LolPositionStats {
  roleId: string;
  icon: string;
  /** The share of the recent matches that were played there. */
  playedRate: string;
  winRate: string;
  wins: string;
  losses: string;
}

export interface LolMatchesSummary extends MatchesSummary {
  avgCS: string;
  avgGold: string;
  preferredChampions: readonly LolChampionStats[];
  preferredPositions: readonly LolPositionStats[];
}

const CHAMPIONS_SHOWN = 3;
const POSITIONS_SHOWN = 2;

export class LolAggregator extends GameDataAggregator {
  readonly gameCode = GAME_CODE.LOL;

  async getGameStats(
    name: string,
    region = '',
  ): Promise<GameStatsResult<readonly LolRankRow[], { summary: LolMatchesSummary }>> {
    const [recentProfile, recentMatches] = await Promise.all([
      this._getRecentProfile(name, region),
      this._getRecentMatches(name, region),
    ]);
    return { recentProfile, recentMatches };
  }

  async _getRecentProfile(name: string, region: string): Promise<readonly LolRankRow[] | null> {
    requireAll(name, region);
    return this.read(new LolQueries.QueryRecentProfile(name, region), (data) =>
      (rootOf(data, 'norvikLolGetRecentProfile').stats ?? []).map(
        ({ gameMode, rankLevel, rankNum, rankLP, wins, losses }) => ({
          gameMode: asShown(gameMode),
          wins: toRoundStr(wins, 0),
          losses: toRoundStr(losses, 0),
          winRate: this.toWinRateStr(wins, losses),
          rankLP: `${rankLP || '--'}`,
          rankLevel: asShown(rankLevel),
          rankLevelIcon: this.badgeOf(this.getRankTier(rankNum)),
        }),
      ),
    );
  }

  async _getRecentMatches(name: string, region: string): Promise<{ summary: LolMatchesSummary } | null> {
    requireAll(name, region);
    return this.read(new LolQueries.QueryRecentMatches(name, region), (data) => {
      const matches = rootOf(data, 'norvikLolGetRecentMatches');
      const { avgKills, avgDeaths, avgAssists, avgCS, avgGold } = matches;
      const summary = {
        ...this.toSummary(matches, this.toPerformanceStr(avgKills, avgDeaths, avgAssists)),
        avgCS: toRoundStr(avgCS, 0),
        avgGold: toRoundStr(avgGold, 0),
        preferredChampions: mostOf(matches.preferredChampions, gamesWith, CHAMPIONS_SHOWN).map(toChampion),
        preferredPositions: toPositions(matches),
      };
      return { summary };
    });
  }
}

const gamesWith = ({ wins, losses }: LolChampionJSON) => countGames(wins, losses);

/** The entries with the highest numbers. Equal ones stay in the order of the reply. */
function mostOf<Entry>(entries: readonly Entry[] | null | undefined, count: (entry: Entry) => number, limit: number) {
  return [...(entries ?? [])].sort((a, b) => count(b) - count(a)).slice(0, limit);
}

const toChampion = ({ championId: id, wins, losses, winRate, avgKDA }: LolChampionJSON): LolChampionStats => ({
  id,
  icon: new LolImages.FetchChampionIcon(id).absoluteUri,
  avgKDA: toRoundStr(avgKDA),
  winRate: toPercentage(winRate, 1),
  wins: toRoundStr(wins),
  losses: toRoundStr(losses),
});

const toPositions = ({ preferredPosition, matches }: LolMatchesJSON): LolPositionStats[] =>
  mostOf(preferredPosition, ({ gamesPlayed }) => gamesPlayed ?? 0, POSITIONS_SHOWN).map(
    ({ roleId, gamesPlayed, wins, losses, winRate }) => ({
      roleId: asShown(roleId),
      icon: new LolImages.FetchRoleIcon(roleId).absoluteUri,
      playedRate: toPlayedRate(gamesPlayed, matches),
      winRate: toPercentage(winRate, 1),
      wins: toRoundStr(wins),
      losses: toRoundStr(losses),
    }),
  );
