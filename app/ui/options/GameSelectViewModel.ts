import { action, computed, observable, observableRef } from 'mobx';
import { AppManager } from '../../core/app/AppManager';
import { GameRegistry } from '../../core/games/GameRegistry';
import { UserStore } from '../../core/stores/UserStore';
import { chunk } from '../../core/utils/lists';

export interface GameOption {
  /** The game's code. */
  ID: string | number;
  name: string;
  /** A picture on the image server, or its full address. */
  cover?: unknown;
}

export interface GameEntry extends GameOption {
  key: string | number;
  value: string;
  coverUri: string;
}

export interface GameSelectParams {
  /** The first one stands for all games. */
  options?: readonly GameOption[];
  hasAll?: boolean;
  selected?: { ID: string | number } | null;
  /** Called at each tap. It also decides whether the page closes. */
  saveTask?: (entry: GameEntry) => unknown;
  onNextPress?: () => void;
  analyze?: string;
}

/** Up to three games side by side, under the letter that begins there. Letters with few games share a row. */
export type GameRow = readonly { letter: string | null; games: readonly GameEntry[] }[];

export const GAMES_IN_A_ROW = 3;

const toEntry = (option: GameOption): GameEntry => ({
  ...option,
  key: option.ID,
  value: option.name,
  coverUri: AppManager.getAbsoluteURL(option.cover),
});

function myGames(): GameEntry[] {
  return (UserStore.profile?.interestedGames ?? []).flatMap((game) => {
    const name = GameRegistry.getGameName(game.code);
    // The catalogue no longer has this game, so it has neither a name nor a picture to choose by.
    if (!name) return [];
    return [toEntry({ ID: game.code, name, cover: GameRegistry.getInterestedGameCover(game) })];
  });
}

const inRows = (games: readonly GameEntry[]) => chunk(games, GAMES_IN_A_ROW);

const countGames = (row: GameRow) => row.reduce((count, { games }) => count + games.length, 0);

const OTHER = '#';
const letterOf = ({ name }: GameEntry) => /^[a-z]/i.exec(name)?.[0].toUpperCase() ?? OTHER;

export class GameSelectViewModel {
  @observable accessor keyword = '';
  @observableRef accessor currentSelect: { ID: string | number } | null;
  private readonly games: readonly GameEntry[];
  private readonly myGames: readonly GameEntry[];
  private readonly saveTask: GameSelectParams['saveTask'];

  constructor({ options = [], hasAll = false, selected = null, saveTask }: GameSelectParams) {
    this.currentSelect = selected;
    this.saveTask = saveTask;
    const [all, ...games] = options.map(toEntry);
    this.games = games
      .map((game) => ({ game, name: game.name.toUpperCase() }))
      .sort((a, b) => (a.name < b.name ? -1 : Number(a.name > b.name)))
      .map(({ game }) => game);
    this.myGames = hasAll && all ? [all, ...myGames()] : myGames();
  }

  private matching(games: readonly GameEntry[]) {
    const keyword = this.keyword.trim().toLowerCase();
    return keyword ? games.filter(({ name }) => name.toLowerCase().includes(keyword)) : games;
  }

  /** The grid over the letters: all games, and those of the member. */
  @computed get top(): (readonly GameEntry[])[] {
    return inRows(this.matching(this.myGames));
  }

  /** Everything under it, letter by letter. */
  @computed get rows(): readonly GameRow[] {
    const sections = new Map<string, GameEntry[]>();
    for (const game of this.matching(this.games)) {
      const letter = letterOf(game);
      const section = sections.get(letter);
      if (section) section.push(game);
      else sections.set(letter, [game]);
    }
    const letters = [...sections.keys()].sort((a, b) => Number(a === OTHER) - Number(b === OTHER) || (a < b ? -1 : 1));
    const rows: GameRow[] = [];
    for (const letter of letters) {
      const section = sections.get(letter) ?? [];
      const last = rows.at(-1) ?? [];
      if (last[0]?.letter && countGames(last) + section.length <= GAMES_IN_A_ROW) {
        rows.splice(-1, 1, [...last, { letter, games: section }]);
      } else {
        rows.push(...inRows(section).map((games, at) => [{ letter: at === 0 ? letter : null, games }]));
      }
    }
    return rows;
  }

  @action setKeyword = (keyword: string) => {
    this.keyword = keyword;
  };

  @action clearKeyword = () => {
    this.keyword = '';
  };

  /** A choice stays chosen when saving it fails. */
  @action choose = async (entry: GameEntry) => {
    this.currentSelect = entry;
    await this.saveTask?.(entry);
  };
}
