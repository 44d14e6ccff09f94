import { AppManager } from '../../core/app/AppManager';
import { GameRegistry } from '../../core/games/GameRegistry';

type Names = ReadonlyMap<string, string>;

/** How the ranks and positions of a game are called, by their codes. */
export interface GameTagNames {
  rankNameMap: Names;
  positionNameMap: Names;
}

const namesOf = (tags: readonly { code: string; value: string }[]): Names =>
  new Map(tags.map(({ code, value }) => [code, value]));

/** Fails when the game can't be asked for. Whoever knows no game gets no names. */
export async function queryGameTagNames(gameCode: string | null | undefined): Promise<GameTagNames> {
  if (!gameCode) return { rankNameMap: new Map(), positionNameMap: new Map() };
  AppManager.showBusyCursor();
  try {
    const { rankings, positions } = await GameRegistry.getGameTags(gameCode);
    return { rankNameMap: namesOf(rankings), positionNameMap: namesOf(positions) };
  } finally {
    AppManager.hideBusyCursor();
  }
}
