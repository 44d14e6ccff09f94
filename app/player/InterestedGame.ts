import { AppManager } from '../core/app/AppManager';
import { GameRegistry } from '../core/games/GameRegistry';
import type { BoundGameId } from '../core/records/BoundGameId';
import type { PictureSource } from '../ui/Picture';

/** A game of a member, as its card of statistics needs it. */
export interface GameRecord {
  code: string;
  name: string;
  /** Address of the member's own picture for it, else of the game's cover. */
  cover: string;
  /** Name of the server; none when the catalogue doesn't know it. */
  server?: string;
  serverCode: string;
  inGameId: string;
  isVerified: boolean;
  platformCode: string;
}

/** The same as a player card shows it. */
export interface InterestedGame extends GameRecord {
  platformIcon: PictureSource;
}

export function toInterestedGame(game: BoundGameId): InterestedGame {
  const { code, inGameId, isVerified } = game;
  const serverCode = game.serverCode ?? '';
  const platformCode = game.platformCode ?? '';
  return {
    code,
    name: GameRegistry.getGameName(code) ?? '',
    cover: AppManager.getAbsoluteURL(GameRegistry.getInterestedGameCover(game)) ?? '',
    server: GameRegistry.getServerByCode(code, serverCode)?.name,
    serverCode,
    inGameId: inGameId ?? '',
    isVerified: !!isVerified,
    platformIcon: GameRegistry.getPlatformIcon(platformCode),
    platformCode,
  };
}
