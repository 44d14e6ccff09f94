import { GraphQLRequest, graphQLString } from '../../core/requests/GraphQLRequest';

export interface PubgModeJSON {
  gameMode: string;
  gamePlayed?: number | null;
  /** "3-250": the place of the rank among the game's tiers, and the points; or "UNKNOWN". */
  ranking?: string | null;
  survivedPoint?: number | null;
  RPrank?: number | null;
  kd?: number | null;
  top10Rate?: number | null;
  mostKill?: number | null;
  headShotRate?: number | null;
  avgDamage?: number | null;
  avgRank?: number | null;
  /** Seconds. */
  survival?: number | null;
  longestKill?: number | null;
}

export interface PubgProfileJSON {
  name?: string | null;
  season?: string | number | null;
  playerStatsByGameMode?: readonly PubgModeJSON[] | null;
}

class QueryRecentProfile extends GraphQLRequest<{ norvikPubgRecentStatsGetPlayerProfile: PubgProfileJSON | null }> {
  static readonly GAME_MODE = {
    DUO: 'duo',
    SOLO: 'solo',
    SQUAD: 'squad',
    SQUAD_FPP: 'squad-fpp',
    DUO_FPP: 'duo-fpp',
    SOLO_FPP: 'solo-fpp',
    RANKED_SQUAD: 'ranked-squad',
    RANKED_SQUAD_FPP: 'ranked-squad-fpp',
    TOTAL: 'Total',
  } as const;

  constructor(name: string) {
    super();
    this.addQuery(`{
      norvikPubgRecentStatsGetPlayerProfile(name: ${graphQLString(name)}) {
        name season
        playerStatsByGameMode {
          gameMode gamePlayed rankTitle ranking survivedPoint RPrank kd top10Rate mostKill headShotRate avgDamage
          avgRank survival longestKill recentMatchId
        }
      }
    }`);
  }
}

export const PubgQueries = { QueryRecentProfile };
