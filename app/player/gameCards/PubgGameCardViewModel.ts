import { action, computed, observable } from 'mobx';
import { AppService } from '../../core/app/AppService';
import { WebUrl } from '../../core/requests/WebUrl';
import { I18n } from '../../core/texts/I18n';
import type { GameRecord } from '../InterestedGame';
import type { PubgModeStats, PubgRecentProfile } from '../statistics/PubgAggregator';
import {
  type GameItem,
  type GameTitleItem,
  ItemType,
  type PlayType,
  type PubgRankItem,
  type PubgRecentMatchesItem,
  toTitleItem,
} from './gameItems';

interface PubgCard {
  game: GameRecord;
  recentProfile: PubgRecentProfile | null;
}

/** The server names none of its seasons rightly, so all cards say this one. */
const SEASON = 9;

/** The card of PUBG: its figures are those of the third or of the first person. Both ranked modes and the total make one. */
export class PubgGameCardViewModel {
  @observable accessor playType: PlayType = 'TPP';
  private readonly game: GameRecord;
  private readonly profile: PubgRecentProfile;
  private readonly title: GameTitleItem;
  private readonly ranks: Record<PlayType, PubgRankItem>;
  private readonly matches: PubgRecentMatchesItem;

  constructor({ game, recentProfile }: PubgCard) {
    const { ranked, total } = recentProfile ?? {};
    if (!recentProfile || !ranked?.tpp || !ranked.fpp || !total) throw new Error('no data: ranked modes');
    this.game = game;
    this.profile = recentProfile;
    this.title = toTitleItem(game);
    this.ranks = { TPP: this.toRank(ranked.tpp, 'TPP'), FPP: this.toRank(ranked.fpp, 'FPP') };
    this.matches = {
      type: ItemType.PUBGRecentMatches,
      ratio: total.top10Rate,
      ratioStr: total.top10RateStr,
      avgRank: total.avgRank,
      KD: total.avgKD,
      damage: total.avgDamage,
      survivalTime: total.survival,
    };
  }

  @computed get list(): readonly GameItem[] {
    const { playType, profile } = this;
    const modes = playType === 'TPP' ? profile.tpp : profile.fpp;
    return [
      this.title,
      this.ranks[playType],
      this.matches,
      {
        type: ItemType.Season,
        title: I18n.t('player_stats_season', { season: SEASON }),
        game: modes.map((mode) => ({ name: mode.gameMode, count: mode.gamePlayed ?? 0, ...toFigures(mode) })),
      },
    ];
  }

  @action onPlayTypeClick = (playType: PlayType) => {
    this.playType = playType;
  };

  onMoreClick = () => {
    const { code, inGameId } = this.game;
    AppService.openInAppBrowser(new WebUrl.GameStatisticDetail(code, inGameId, '').absoluteUri);
  };

  private toRank(mode: PubgModeStats, playType: PlayType): PubgRankItem {
    return {
      type: ItemType.PUBGRank,
      name: mode.gameMode,
      icon: mode.rankLevelIcon,
      rank: mode.rpRank,
      topRatio: mode.top10Rate,
      ...toFigures(mode),
      playType,
      onPlayTypeClick: (clicked) => this.onPlayTypeClick(clicked),
    };
  }
}

const toFigures = (mode: PubgModeStats) => ({
  KD: mode.avgKD,
  topTen: mode.top10RateStr,
  mostKill: `${mode.mostKill ?? 0}`,
  headShot: mode.headShotRate,
  avgDamage: mode.avgDamage,
  avgRank: mode.avgRank,
  survival: mode.survival,
  longestKill: mode.longestKill,
});
