import { AppService } from '../../core/app/AppService';
import { WebUrl } from '../../core/requests/WebUrl';
import { I18n } from '../../core/texts/I18n';
import type { GameRecord } from '../InterestedGame';
import type { LolMatchesSummary, LolRankRow } from '../statistics/LolAggregator';
import { type GameItem, ItemType, toRecentMatchesItem, toTitleItem } from './gameItems';

interface LolCard {
  game: GameRecord;
  recentProfile: readonly LolRankRow[] | null;
  recentMatches: { summary: LolMatchesSummary } | null;
}

/** The card of League of Legends. Either half of the statistics makes one. */
export class LolGameCardViewModel {
  readonly list: readonly GameItem[];
  private readonly game: GameRecord;

  constructor({ game, recentProfile, recentMatches }: LolCard) {
    this.game = game;
    this.list = [
      toTitleItem(game),
      { type: ItemType.Rank, rankList: (recentProfile ?? []).map(toRank) },
      ...(recentMatches ? toMatchItems(recentMatches.summary) : []),
    ];
  }

  onMoreClick = () => {
    const { code, inGameId, serverCode } = this.game;
    AppService.openInAppBrowser(new WebUrl.GameStatisticDetail(code, inGameId, serverCode).absoluteUri);
  };
}

const toRank = ({ gameMode, rankLevel, rankLevelIcon, rankLP, winRate, wins, losses }: LolRankRow) => ({
  rankIcon: rankLevelIcon,
  rankTitle: gameMode,
  rankValue: rankLevel ?? '',
  leftInfoTitle: I18n.t('player_card_data_lol_lp'),
  leftInfoValue: rankLP,
  winRate,
  win: wins,
  lose: losses,
});

function toMatchItems(summary: LolMatchesSummary): GameItem[] {
  const { preferredPositions, preferredChampions, avgCS, avgGold } = summary;
  return [
    toRecentMatchesItem(
      summary,
      [I18n.t('team_statistic_data_cs'), avgCS],
      [I18n.t('team_statistic_data_gdd'), avgGold],
    ),
    {
      type: ItemType.LOLPreferredPosition,
      position: preferredPositions.map(({ icon, roleId, playedRate, wins, losses, winRate }) => ({
        icon,
        name: roleId,
        ratio: playedRate,
        win: wins,
        lose: losses,
        winRate,
      })),
    },
    {
      type: ItemType.MostPlayed,
      title: I18n.t('player_card_data_most_played_champion'),
      character: preferredChampions.map(({ icon, wins, losses, winRate, avgKDA }) => ({
        icon,
        win: wins,
        lose: losses,
        winRate,
        KDA: avgKDA,
      })),
    },
  ];
}
