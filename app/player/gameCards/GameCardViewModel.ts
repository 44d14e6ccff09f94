import { observable, observableRef, runInAction } from 'mobx';
import { GameRegistry } from '../../core/games/GameRegistry';
import { GAME_CODE, type GameCode } from '../../core/games/gameCodes';
import { MemberService } from '../../member/MemberService';
import type { GameRecord } from '../InterestedGame';
import { Dota2GameCardViewModel } from './Dota2GameCardViewModel';
import type { GameItem } from './gameItems';
import { LolGameCardViewModel } from './LolGameCardViewModel';
import { NoDataGameCardViewModel } from './NoDataGameCardViewModel';
import { PubgGameCardViewModel } from './PubgGameCardViewModel';

/** A card with statistics. */
export interface StatisticsCard {
  readonly list: readonly GameItem[];
  onMoreClick: () => void;
}

// biome-ignore lint/suspicious/noExplicitAny: each game has statistics of its own
type CardClass = new (card: { game: GameRecord; recentProfile: any; recentMatches: any }) => StatisticsCard;

const CARDS: Readonly<Record<string, CardClass>> = {
  [GAME_CODE.LOL]: LolGameCardViewModel,
  [GAME_CODE.DOTA2]: Dota2GameCardViewModel,
  [GAME_CODE.PUBG]: PubgGameCardViewModel,
} satisfies Record<GameCode, CardClass>;

/** The card of one of a member's games. It always ends with something to show, and never with an error. */
export class GameCardViewModel {
  @observable accessor loading = true;
  @observableRef accessor dataViewModel: StatisticsCard | NoDataGameCardViewModel | null = null;
  readonly _game: GameRecord;
  private readonly username: string;

  constructor({ game, username }: { game: GameRecord; username: string }) {
    this._game = game;
    this.username = username;
  }

  async query(): Promise<void> {
    const dataViewModel = await this.makeStatisticsCard().catch(() => this.makeNoDataCard());
    runInAction(() => {
      this.loading = false;
      this.dataViewModel = dataViewModel;
    });
  }

  private async makeStatisticsCard(): Promise<StatisticsCard> {
    const { code, inGameId, serverCode } = this._game;
    const Card = CARDS[code];
    if (!Card) throw new Error(`unsupported game: ${code}`);
    const { recentProfile, recentMatches } = await GameRegistry.getGameStats(code, inGameId, serverCode);
    if (!recentProfile && !recentMatches) throw new Error(`no data: ${code}`);
    return new Card({ game: this._game, recentProfile, recentMatches });
  }

  private async makeNoDataCard() {
    const { _game: game, username } = this;
    const settings = await MemberService.queryGameSettings(username, game.code).catch(() => null);
    return new NoDataGameCardViewModel({
      game,
      username,
      hasManualData: !!settings?.lastUpdate,
      supportingImage: settings?.playerStats.supportingImage,
    });
  }
}
