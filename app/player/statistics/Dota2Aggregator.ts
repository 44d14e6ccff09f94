import { GAME_CODE } from '../../core/games/gameCodes';
import { toRoundStr } from '../../core/utils/numbers';
import { Dota2Images, type Dota2LaneJSON, Dota2Queries } from './Dota2Queries';
import {
  asShown,
  GameDataAggregator,
  type GameStatsResult,
  type MatchesSummary,
  requireAll,
  rootOf,
  toPlayedRate,
} from './GameDataAggregator';

export interface Dota2RecentProfile {
  name?: string | null;
  wins: string;
  losses: string;
  mmr: string;
  winRate: string;
  /** Address of the medal. */
  rankLevelIcon: string;
  rankLevel: string;
}

export interface Dota2LaneStats {
  id?: number | null;
  icon: string;
  name: string;
  wins: string;
  losses: string;
  winRate: string;
  avgKDA: string;
  avgLH: string;
  avgKP: string;
  /** The share of the recent matches that were played there. */
  playedRate: string;
}

export interface Dota2MatchesSummary extends MatchesSummary {
  avgLH: string;
  avgGPM: string;
  preferredLanes: readonly Dota2LaneStats[];
}

const LANE_NAMES: Readonly<Record<number, string>> = { 0: 'Core', 1: 'Safe Lane', 2: 'Mid Lane', 3: 'Off Lane' };

/** The medal is the tens digit; the units are its stars. */
const medalOf = (tier: number | null | undefined) => (tier && tier > 0 && tier < 100 ? Math.floor(tier / 10) : 0);

export class Dota2Aggregator extends GameDataAggregator {
  readonly gameCode = GAME_CODE.DOTA2;

  /** The id is the one of the Steam account. */
  async getGameStats(steamId: string): Promise<GameStatsResult<Dota2RecentProfile, { summary: Dota2MatchesSummary }>> {
    const [recentProfile, recentMatches] = await Promise.all([
      this._getRecentProfile(steamId),
      this._getRecentMatches(steamId),
    ]);
    return { recentProfile, recentMatches };
  }

  async _getRecentProfile(steamId: string): Promise<Dota2RecentProfile | null> {
    requireAll(steamId);
    return this.read(new Dota2Queries.QueryLifeTime(steamId), (data) => {
      const { name, ovWins, ovLosses, ovMMR, ovRankTier } = rootOf(data, 'norvikDota2GetLifetime')[0] ?? {};
      const tier = this.getRankTier(medalOf(ovRankTier));
      return {
        name: asShown(name),
        wins: toRoundStr(ovWins),
        losses: toRoundStr(ovLosses),
        mmr: `${ovMMR ?? '--'}`,
        winRate: this.toWinRateStr(ovWins, ovLosses),
        rankLevelIcon: this.badgeOf(tier),
        rankLevel: tier?.name ?? '',
      };
    });
  }

  async _getRecentMatches(steamId: string): Promise<{ summary: Dota2MatchesSummary } | null> {
    requireAll(steamId);
    return this.read(new Dota2Queries.QueryRecentMatches(steamId), (data) => {
      const matches = rootOf(data, 'norvikDota2GetRecentMatches');
      const { kills, deaths, assists, LH, GPM, playedLanes, recentMatches } = matches;
      const summary = {
        ...this.toSummary(matches, this.toPerformanceStr(kills, deaths, assists)),
        avgLH: toRoundStr(LH, 0),
        avgGPM: toRoundStr(GPM, 0),
        preferredLanes: (playedLanes ?? []).map((lane) => this.toLane(lane, recentMatches)),
      };
      return { summary };
    });
  }

  private toLane(lane: Dota2LaneJSON, matches: readonly unknown[] | null | undefined): Dota2LaneStats {
    const { laneId: id, wins, losses, avgKDA, avgLH, avgKP, gamesPlayed } = lane;
    const icon = id ? new Dota2Images.FetchRoleIcon(id) : new Dota2Images.FetchCoreRoleIcon();
    return {
      id,
      icon: icon.absoluteUri,
      name: LANE_NAMES[id ?? -1] ?? '',
      wins: toRoundStr(wins),
      losses: toRoundStr(losses),
      winRate: this.toWinRateStr(wins, losses),
      avgKDA: toRoundStr(avgKDA),
      avgLH: toRoundStr(avgLH),
      avgKP: toRoundStr(avgKP),
      playedRate: toPlayedRate(gamesPlayed, matches),
    };
  }
}
