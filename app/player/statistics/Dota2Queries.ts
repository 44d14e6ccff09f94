import { getConfig } from '../../core/config';
import { GraphQLRequest, graphQLString } from '../../core/requests/GraphQLRequest';
import { HttpRequest } from '../../core/requests/HttpRequest';
import { pathSegment } from '../../core/requests/pathSegment';

export interface Dota2LifetimeJSON {
  name?: string | null;
  ovWins?: number | null;
  ovLosses?: number | null;
  ovRankTier?: number | null;
  ovMMR?: number | null;
}

export interface Dota2LaneJSON {
  laneId?: number | null;
  wins?: number | null;
  losses?: number | null;
  avgKP?: number | null;
  avgLH?: number | null;
  avgKDA?: number | null;
  gamesPlayed?: number | null;
}

export interface Dota2MatchesJSON {
  wins?: number | null;
  losses?: number | null;
  kills?: number | null;
  deaths?: number | null;
  assists?: number | null;
  avgKDA?: number | null;
  LH?: number | null;
  GPM?: number | null;
  playedLanes?: readonly Dota2LaneJSON[] | null;
  recentMatches?: readonly unknown[] | null;
}

class QueryLifeTime extends GraphQLRequest<{ norvikDota2GetLifetime: readonly Dota2LifetimeJSON[] | null }> {
  constructor(steamId: string) {
    super();
    this.addQuery(`{
      norvikDota2GetLifetime(steamId: ${graphQLString(steamId)}) {
        name ovGamesPlayed ovWins ovLosses ovWinRate ovRankTier ovMainLane ovMMR ovKDAAvg ovKDRatio
        cbDamageTakenPerMin cbDamageToHeroesPerMin cbKillParticipation rsGPM rsXPM ovLastHits rsTotalDenies
      }
    }`);
  }
}

const GAME_MODE = { ANY_MODE: 'ANY_MODE' } as const;

class QueryRecentMatches extends GraphQLRequest<{ norvikDota2GetRecentMatches: Dota2MatchesJSON | null }> {
  static readonly GAME_MODE = GAME_MODE;

  constructor(steamId: string, gameMode: keyof typeof GAME_MODE = GAME_MODE.ANY_MODE) {
    super();
    this.addQuery(`{
      norvikDota2GetRecentMatches(steamId: ${graphQLString(steamId)}, gameMode: ${gameMode}) {
        wins losses winRate kills deaths assists avgKDA LH GPM XPM
        playedLanes { laneId wins losses avgKP avgLH avgKDA gamesPlayed }
        playedHeroes { heroId heroName heroKey wins losses avgKDA avgKP avgLH }
        recentMatches {
          matchId createdAt duration heroKey ifWin playerKills playerDeaths playerAssists lane role KDA
          playerLH playerGPM playerXPM playerDN itemsId abilityBuild
        }
      }
    }`);
  }
}

export const Dota2Queries = { QueryLifeTime, QueryRecentMatches };

/** Never sent: their `absoluteUri` is the address of a picture. */
export const Dota2Images = {
  FetchRoleIcon: class extends HttpRequest {
    constructor(laneId: number) {
      super('get', getConfig().gameAssets.ADDR, `/pub/media/gd/dota2/lanes/${pathSegment(laneId)}.png`);
    }
  },
  FetchCoreRoleIcon: class extends HttpRequest {
    constructor() {
      super('get', getConfig().server.ADDR, '/static/media/core.4133f407.png');
    }
  },
};
