import { deserializeImage, type ImageInfo, type ImageInfoJSON, imageFromJSON } from './ImageInfo';

type BoundGameIdFields = Pick<
  BoundGameId,
  'code' | 'inGameId' | 'serverCode' | 'isVerified' | 'platformCode' | 'customCover'
>;

export interface BoundGameIdJSON {
  game_code: string;
  in_game_id?: string | null;
  game_server_code?: string | null;
  is_verified?: boolean;
  platform_code?: string | null;
}

/** A game account that belongs to a member. */
export class BoundGameId {
  /** The game, as `GameConfig.code` names it. */
  readonly code: string;
  readonly inGameId?: string | null;
  readonly serverCode?: string | null;
  readonly isVerified?: boolean;
  readonly platformCode?: string | null;
  /** The member's own cover for this game. */
  readonly customCover: ImageInfo | null;

  constructor({ code, inGameId, serverCode, isVerified, platformCode, customCover }: BoundGameIdFields) {
    this.code = code;
    this.inGameId = inGameId;
    this.serverCode = serverCode;
    this.isVerified = isVerified;
    this.platformCode = platformCode;
    this.customCover = customCover;
  }

  static deserialize(stored: BoundGameIdFields): BoundGameId {
    return new BoundGameId({ ...stored, customCover: deserializeImage(stored.customCover) });
  }

  static fromJSON(game: BoundGameIdJSON, customCover?: ImageInfoJSON | null): BoundGameId {
    return new BoundGameId({
      code: game.game_code,
      inGameId: game.in_game_id,
      serverCode: game.game_server_code,
      isVerified: game.is_verified,
      platformCode: game.platform_code,
      customCover: imageFromJSON(customCover),
    });
  }
}
