import type { Dota2LifetimeJSON, Dota2MatchesJSON } from '../../app/player/statistics/Dota2Queries';
import type { LolMatchesJSON, LolModeJSON } from '../../app/player/statistics/LolQueries';
import type { PubgModeJSON, PubgProfileJSON } from '../../app/player/statistics/PubgQueries';
import { checksum } from '../core/pictures';

/**
 * What the game-data server knows of a player. Most have rich statistics. Whoever has "new" in the name has hardly played,
 * "odd" gives values that a server should not send, and "lost" is nobody it knows.
 */
export type Player = 'rich' | 'thin' | 'odd' | 'missing';

export function playerOf(name: string): Player {
  if (/lost/i.test(name)) return 'missing';
  if (/odd/i.test(name)) return 'odd';
  return /new/i.test(name) ? 'thin' : 'rich';
}

/** A number between the two that the name and the figure always give. */
const between = (name: string, figure: string, from: number, to: number) =>
  from + ((checksum(`${name} ${figure}`) % 10_000) / 10_000) * (to - from);
const count = (name: string, figure: string, from: number, to: number) => Math.round(between(name, figure, from, to));

const matches = (number: number) => Array.from({ length: number }, (_, at) => ({ matchId: String(at + 1) }));

// ── League of Legends ──

export function lolProfile(name: string): { stats?: LolModeJSON[] | null } | null {
  const player = playerOf(name);
  if (player === 'odd') return { stats: [{ gameMode: 'Ranked Flex', rankLevel: null, rankNum: 99, rankLP: 0 }] };
  if (player === 'thin') return { stats: [] };
  const [wins, losses] = [count(name, 'wins', 60, 190), count(name, 'losses', 50, 160)];
  const [solo, flex] = [count(name, 'tier', 4, 7), count(name, 'flex', 2, 5)];
  const tiers = ['Unranked', 'Iron', 'Bronze', 'Silver', 'Gold', 'Platinum', 'Diamond', 'Master'];
  return {
    stats: [
      {
        gameMode: 'Ranked Solo',
        rankLevel: `${tiers[solo]} II`,
        rankNum: solo,
        rankLP: count(name, 'LP', 0, 99),
        wins,
        losses,
      },
      { gameMode: 'Ranked Flex', rankLevel: `${tiers[flex]} IV`, rankNum: flex, rankLP: 0, wins: 12, losses: 9 },
    ],
  };
}

export function lolMatches(name: string): LolMatchesJSON | null {
  const player = playerOf(name);
  if (player === 'thin') return null;
  if (player === 'odd') return { wins: 0, losses: 0, avgKDA: null, preferredChampions: null, matches: [] };
  const wins = count(name, 'recent wins', 7, 15);
  const [avgKills, avgDeaths] = [between(name, 'kills', 3, 10), between(name, 'deaths', 2, 6)];
  const avgAssists = between(name, 'assists', 4, 13);
  return {
    wins,
    losses: 20 - wins,
    avgKills,
    avgDeaths,
    avgAssists,
    avgKDA: (avgKills + avgAssists) / avgDeaths,
    avgCS: between(name, 'CS', 90, 230),
    avgGold: between(name, 'gold', 9000, 15_000),
    preferredChampions: [
      { championId: 'Warden', championName: 'Warden', wins: 12, losses: 11, winRate: 0.522, avgKDA: 3.9 },
      { championId: 'Ember', championName: 'Ember', wins: 31, losses: 14, winRate: 0.689, avgKDA: 6.2 },
      { championId: 'Regent', championName: 'Regent', wins: 22, losses: 15, winRate: 0.595, avgKDA: 4.8 },
      { championId: 'Drifter', championName: 'Drifter', wins: 2, losses: 1, winRate: 0.667, avgKDA: 2.1 },
    ],
    preferredPosition: [
      { roleId: 'Jungle', position: 'Jungle', gamesPlayed: 6, wins: 4, losses: 2, winRate: 0.667 },
      { roleId: 'Mid', position: 'Mid', gamesPlayed: 13, wins: 9, losses: 4, winRate: 0.692 },
      { roleId: 'Top', position: 'Top', gamesPlayed: 1, wins: 0, losses: 1, winRate: 0 },
    ],
    matches: matches(20),
  };
}

// ── Dota 2 ──

export function dota2Lifetime(id: string): Dota2LifetimeJSON[] | null {
  const player = playerOf(id);
  if (player === 'thin') return [];
  if (player === 'odd') return null;
  return [
    {
      name: `Player ${id}`,
      ovWins: count(id, 'wins', 400, 1900),
      ovLosses: count(id, 'losses', 380, 1700),
      ovRankTier: count(id, 'medal', 3, 7) * 10 + 4,
      ovMMR: count(id, 'MMR', 1800, 5600),
    },
  ];
}

export function dota2Matches(id: string): Dota2MatchesJSON | null {
  const player = playerOf(id);
  if (player === 'thin') return null;
  if (player === 'odd') return { wins: 1, losses: 0, playedLanes: [{ laneId: 7, gamesPlayed: 1 }] };
  const wins = count(id, 'recent wins', 6, 14);
  const [kills, deaths] = [between(id, 'kills', 3, 10), between(id, 'deaths', 3, 8)];
  const assists = between(id, 'assists', 6, 16);
  return {
    wins,
    losses: 20 - wins,
    kills,
    deaths,
    assists,
    avgKDA: (kills + assists) / deaths,
    LH: between(id, 'LH', 90, 260),
    GPM: between(id, 'GPM', 330, 610),
    playedLanes: [
      { laneId: 1, wins: 6, losses: 5, avgKP: 58.3, avgLH: 212.4, avgKDA: 3.42, gamesPlayed: 11 },
      { laneId: 2, wins: 2, losses: 4, avgKP: 51, avgLH: 187, avgKDA: 2.8, gamesPlayed: 6 },
      { laneId: 0, wins: 1, losses: 2, avgKP: 44, avgLH: 96, avgKDA: 1.9, gamesPlayed: 3 },
    ],
    recentMatches: matches(20),
  };
}

// ── PUBG ──

export function pubgProfile(name: string): PubgProfileJSON | null {
  const player = playerOf(name);
  const mode = (gameMode: string, ranking: string | null): PubgModeJSON => {
    const figure = (label: string, from: number, to: number) => between(name, `${gameMode} ${label}`, from, to);
    return {
      gameMode,
      ranking,
      gamePlayed: Math.round(figure('games', 20, 190)),
      survivedPoint: 2716,
      RPrank: Math.round(figure('rank', 900, 88_000)),
      kd: figure('KD', 0.8, 3.4),
      top10Rate: figure('top 10', 0.18, 0.55),
      mostKill: Math.round(figure('kills', 5, 17)),
      headShotRate: figure('head shots', 0.12, 0.34),
      avgDamage: figure('damage', 140, 420),
      avgRank: figure('place', 5, 15),
      survival: figure('survival', 800, 1300),
      longestKill: figure('distance', 180, 560),
    };
  };
  const normal = ['squad', 'duo', 'solo', 'squad-fpp', 'duo-fpp'].map((gameMode) => mode(gameMode, null));
  if (player === 'thin') return { name, season: 9, playerStatsByGameMode: normal };
  if (player === 'odd') return { name, season: null, playerStatsByGameMode: null };
  const ranked = [mode('ranked-squad', '3-250'), mode('ranked-squad-fpp', 'UNKNOWN'), mode('Total', null)];
  return { name, season: 9, playerStatsByGameMode: [...ranked, ...normal] };
}
