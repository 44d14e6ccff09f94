import SealCheck from '@phosphor-icons/core/assets/fill/seal-check-fill.svg';
import { GameRegistry } from '../../core/games/GameRegistry';
import { I18n } from '../../core/texts/I18n';
import type { PictureSource } from '../../ui/Picture';
import type { GameRecord } from '../InterestedGame';
import type { MatchesSummary } from '../statistics/GameDataAggregator';

/** The kinds of rows on a game's card. */
export const ItemType = {
  GameTitle: 'GameTitle',
  Rank: 'Rank',
  PUBGRank: 'PUBGRank',
  RecentMatches: 'RecentMatches',
  PUBGRecentMatches: 'PUBGRecentMatches',
  Season: 'Season',
  LOLPreferredPosition: 'LOLPreferredPosition',
  DOTAPreferredPosition: 'DOTAPreferredPosition',
  MostPlayed: 'MostPlayed',
  ProofImage: 'ProofImage',
} as const;

type Item<Type extends keyof typeof ItemType, Fields> = Readonly<{ type: Type } & Fields>;

export type GameTitleItem = Item<
  'GameTitle',
  {
    gameIcon: string;
    gameName: string;
    gameID: string;
    platform: string;
    platformIcon: PictureSource;
    verifyIcon: PictureSource | null;
  }
>;

export interface RankEntry {
  rankIcon: string;
  rankTitle: string;
  rankValue: string;
  leftInfoTitle: string;
  leftInfoValue: string;
  winRate: string;
  win: string;
  lose: string;
}
export type RankItem = Item<'Rank', { rankList: readonly RankEntry[] }>;

export type RecentMatchesItem = Item<
  'RecentMatches',
  {
    /** From 0 to 1. */
    winRateVal: number;
    winRateStr: string;
    win: string;
    lose: string;
    /** Kills, deaths and assists. */
    KDA: string;
    leftTitle: string;
    leftValue: string;
    middleTitle: string;
    middleValue: string;
    rightTitle: string;
    rightValue: string;
  }
>;

/** Where somebody plays, and how it goes there. */
export interface Position {
  icon: string;
  name: string;
  ratio: string;
  win: string;
  lose: string;
  winRate: string;
}
export type LolPositionItem = Item<'LOLPreferredPosition', { position: readonly Position[] }>;
export type DotaPositionItem = Item<
  'DOTAPreferredPosition',
  { position?: Position & { KDA: string; LH: string; KP: string }; lanes: readonly Position[] }
>;

export interface Character {
  icon: string;
  win: string;
  lose: string;
  winRate: string;
  KDA: string;
}
export type MostPlayedItem = Item<'MostPlayed', { title: string; character: readonly Character[] }>;

export type PlayType = 'TPP' | 'FPP';

export interface PubgFigures {
  KD: string;
  topTen: string;
  mostKill: string;
  headShot: string;
  avgDamage: string;
  avgRank: string;
  survival: string;
  longestKill: string;
}
export type PubgRankItem = Item<
  'PUBGRank',
  PubgFigures & {
    /** The game mode. */
    name: string;
    icon: string;
    rank: string;
    /** From 0 to 1. */
    topRatio: number;
    playType: PlayType;
    onPlayTypeClick: (playType: PlayType) => void;
  }
>;
export type PubgRecentMatchesItem = Item<
  'PUBGRecentMatches',
  { ratio: number; ratioStr: string; avgRank: string; KD: string; damage: string; survivalTime: string }
>;
export type SeasonItem = Item<
  'Season',
  { title: string; game: readonly (PubgFigures & { name: string; count: number })[] }
>;

export type ProofImageItem = Item<
  'ProofImage',
  {
    title: string;
    isSelf: boolean;
    proofImages: readonly string[];
    onUploadPress: () => void;
    onRemove: () => void;
  }
>;

export type GameItem =
  | GameTitleItem
  | RankItem
  | PubgRankItem
  | RecentMatchesItem
  | PubgRecentMatchesItem
  | SeasonItem
  | LolPositionItem
  | DotaPositionItem
  | MostPlayedItem
  | ProofImageItem;

export const toTitleItem = (game: GameRecord, gameID: string = game.inGameId): GameTitleItem => ({
  type: ItemType.GameTitle,
  gameIcon: game.cover,
  gameName: GameRegistry.getGameName(game.code) ?? '',
  gameID,
  platform: GameRegistry.getPlatformName(game.platformCode),
  platformIcon: GameRegistry.getPlatformIcon(game.platformCode),
  verifyIcon: game.isVerified ? SealCheck : null,
});

type Figure = readonly [title: string, value: string];

export const toRecentMatchesItem = (
  summary: MatchesSummary,
  [middleTitle, middleValue]: Figure,
  [rightTitle, rightValue]: Figure,
): RecentMatchesItem => ({
  type: ItemType.RecentMatches,
  winRateVal: summary.winRateVal,
  winRateStr: summary.winRateStr,
  win: summary.wins,
  lose: summary.losses,
  KDA: summary.performance,
  leftTitle: I18n.t('team_statistic_data_kda'),
  leftValue: summary.avgKDA,
  middleTitle,
  middleValue,
  rightTitle,
  rightValue,
});
