import { AppService } from '../../core/app/AppService';
import { WebUrl } from '../../core/requests/WebUrl';
import { I18n } from '../../core/texts/I18n';
import type { GameRecord } from '../InterestedGame';
import type { Dota2LaneStats, Dota2MatchesSummary, Dota2RecentProfile } from '../statistics/Dota2Aggregator';
import { type GameItem, ItemType, type Position, toRecentMatchesItem, toTitleItem } from './gameItems';

interface Dota2Card {
  game: GameRecord;
  recentProfile: Dota2RecentProfile | null;
  recentMatches: { summary: Dota2MatchesSummary } | null;
}

/** The card of Dota 2. It names the player, so it can't be made without the profile. */
export class Dota2GameCardViewModel {
  readonly list: readonly GameItem[];
  private readonly game: GameRecord;

  constructor({ game, recentProfile, recentMatches }: Dota2Card) {
    if (!recentProfile) throw new Error('no data: profile');
    const { name, rankLevel, rankLevelIcon, mmr, winRate, wins, losses } = recentProfile;
    this.game = game;
    const rank = {
      rankIcon: rankLevelIcon,
      rankTitle: I18n.t('player_stats_ranked'),
      rankValue: rankLevel,
      leftInfoTitle: I18n.t('home_vantora_badge_score_dota2'),
      leftInfoValue: mmr,
      winRate,
      win: wins,
      lose: losses,
    };
    this.list = [
      toTitleItem(game, name ?? ''),
      { type: ItemType.Rank, rankList: [rank] },
      ...(recentMatches ? toMatchItems(recentMatches.summary) : []),
    ];
  }

  onMoreClick = () => {
    const { code, inGameId } = this.game;
    AppService.openInAppBrowser(new WebUrl.GameStatisticDetail(code, inGameId, '').absoluteUri);
  };
}

function toMatchItems(summary: Dota2MatchesSummary): GameItem[] {
  const { avgLH, avgGPM } = summary;
  const [main, ...lanes] = summary.preferredLanes;
  return [
    toRecentMatchesItem(
      summary,
      [I18n.t('team_statistic_data_lh'), avgLH],
      [I18n.t('team_statistic_data_gpm'), avgGPM],
    ),
    {
      type: ItemType.DOTAPreferredPosition,
      position: main && { ...toPosition(main), KDA: main.avgKDA, LH: main.avgLH, KP: main.avgKP },
      lanes: lanes.map(toPosition),
    },
  ];
}

const toPosition = ({ icon, name, playedRate, wins, losses, winRate }: Dota2LaneStats): Position => ({
  icon,
  name,
  ratio: playedRate,
  win: wins,
  lose: losses,
  winRate,
});
