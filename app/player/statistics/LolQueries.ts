import { getConfig } from '../../core/config';
import { GraphQLRequest, graphQLString } from '../../core/requests/GraphQLRequest';
import { HttpRequest } from '../../core/requests/HttpRequest';
import { pathSegment } from '../../core/requests/pathSegment';
import { GlobalStore } from '../../core/stores/GlobalStore';

export interface LolModeJSON {
  gameMode: string;
  rankLevel?: string | null;
  /** Place of the rank among the game's tiers. */
  rankNum?: number | null;
  rankLP?: number | null;
  wins?: number | null;
  losses?: number | null;
}

export interface LolChampionJSON {
  championId: string | number;
  championName?: string | null;
  wins?: number | null;
  losses?: number | null;
  /** A share from 0 to 1. */
  winRate?: number | null;
  avgKDA?: number | null;
}

export interface LolPositionJSON {
  roleId: string;
  position?: string | null;
  gamesPlayed?: number | null;
  wins?: number | null;
  losses?: number | null;
  /** A share from 0 to 1. */
  winRate?: number | null;
}

export interface LolMatchesJSON {
  wins?: number | null;
  losses?: number | null;
  avgKills?: number | null;
  avgDeaths?: number | null;
  avgAssists?: number | null;
  avgKDA?: number | null;
  avgCS?: number | null;
  avgGold?: number | null;
  preferredChampions?: readonly LolChampionJSON[] | null;
  preferredPosition?: readonly LolPositionJSON[] | null;
  matches?: readonly unknown[] | null;
}

class QueryRecentProfile extends GraphQLRequest<{
  norvikLolGetRecentProfile: { stats?: readonly LolModeJSON[] | null } | null;
}> {
  constructor(name: string, region: string) {
    super();
    this.addQuery(`{
      norvikLolGetRecentProfile(name: ${graphQLString(name)}, region: ${graphQLString(region)}) {
        name region summonerLevel
        stats { gameMode rankLevel rankNum rankDivision rankLP losses wins }
      }
    }`);
  }
}

const GAME_MODE = { TOTAL: 'TOTAL', RANKEDSOLO: 'RANKEDSOLO' } as const;

class QueryRecentMatches extends GraphQLRequest<{ norvikLolGetRecentMatches: LolMatchesJSON | null }> {
  static readonly GAME_MODE = GAME_MODE;

  constructor(name: string, region: string, gameMode: keyof typeof GAME_MODE = GAME_MODE.TOTAL) {
    super();
    this.addQuery(`{
      norvikLolGetRecentMatches(
        name: ${graphQLString(name)}, region: ${graphQLString(region)}, gameMode: ${gameMode}
      ) {
        name region gameMode wins losses winRate avgKills avgDeaths avgAssists avgKDA avgCS avgGold
        preferredChampions { championId championName wins losses winRate avgCS avgKDA }
        preferredPosition {
          roleId position gamesPlayed wins losses winRate avgCS avgCSPerMin avgDamage avgGold avgXPM avgKDA
          percentOfTeamsKills
        }
        matches {
          matchId matchAt matchDuration queueType championId championName championLevel roleId ifWin kills deaths
          assists mKDA mCS mGold mDamage percentOfTeamKills percentOfTeamDamage doubleKills tripleKills quadraKills
          pentaKills mvpMostKills runeStyles { runeId runeIconPath runeName } spellIds itemIds
        }
      }
    }`);
  }
}

export const LolQueries = { QueryRecentProfile, QueryRecentMatches };

/** Never sent: their `absoluteUri` is the address of a picture. */
export const LolImages = {
  FetchRoleIcon: class extends HttpRequest {
    constructor(roleId: string) {
      super('get', getConfig().gameAssets.ADDR, `/pub/media/gd/lol/roles/${pathSegment(roleId)}.png`);
    }
  },
  /** The pictures of each version of the game lie in a folder of their own. */
  FetchChampionIcon: class extends HttpRequest {
    constructor(championId: string | number) {
      const version = GlobalStore.gameVersions?.lol;
      const folder = `/gameasset/lol/${version}/${version}.1/img/champion`;
      super('get', getConfig().gameAssets.LOL_ADDR, `${folder}/${pathSegment(championId)}.png`);
    }
  },
};
