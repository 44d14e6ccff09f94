import { observable } from 'mobx';
import { GameCardViewModel } from '../gameCards/GameCardViewModel';
import type { GameRecord } from '../InterestedGame';

export interface InterestedGamesParams {
  interestedGames?: readonly GameRecord[];
  username: string;
  /** Code of the game whose card comes first. */
  selectedGame?: string;
  /** The cards of these games, where they are being loaded already. */
  gameCards?: readonly GameCardViewModel[];
}

/** A member's games, one card at a time. */
export class InterestedGamesViewModel {
  readonly cards: readonly GameCardViewModel[];
  /** The card that was opened. */
  readonly selectGameCard: number;
  /** The card in the middle. */
  @observable accessor currentIndex: number;
  private readonly games: readonly GameRecord[];

  constructor({ interestedGames = [], username, selectedGame, gameCards = [] }: InterestedGamesParams) {
    this.games = interestedGames;
    this.cards = interestedGames.map(
      (game) => gameCards.find(({ _game }) => isSameAccount(_game, game)) ?? startedCard(game, username),
    );
    this.selectGameCard = Math.max(
      interestedGames.findIndex(({ code }) => code === selectedGame),
      0,
    );
    this.currentIndex = this.selectGameCard;
  }

  get firstName(): string | undefined {
    return this.getGameNameByIndex(this.selectGameCard);
  }

  getGameNameByIndex(index: number): string | undefined {
    return this.games[index]?.name;
  }
}

const isSameAccount = (a: GameRecord, b: GameRecord) =>
  a.code === b.code && a.inGameId === b.inGameId && a.serverCode === b.serverCode;

function startedCard(game: GameRecord, username: string) {
  const card = new GameCardViewModel({ game, username });
  card.query();
  return card;
}
