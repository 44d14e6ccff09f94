import type { BoundGameIdJSON } from '../../core/records/BoundGameId';
import type { ImageInfoJSON } from '../../core/records/ImageInfo';
import { ApiRequest } from '../../core/requests/ApiRequest';
import { ContentType, MultipartRequest } from '../../core/requests/MultipartRequest';
import { pathSegment } from '../../core/requests/pathSegment';
import type { GameSettingCardJSON } from './GameSettingCard';

export class QueryInterestedGames extends ApiRequest<{ game_list?: readonly BoundGameIdJSON[] | null }> {
  constructor(username: string) {
    super('get', `/api/v2/member/${pathSegment(username)}/game-list`);
  }
}

/** The member's own covers by the game's code. */
export class QueryCustomGameCovers extends ApiRequest<{
  custom_picture?: Record<string, ImageInfoJSON | undefined> | null;
}> {
  constructor(username: string) {
    super('get', `/api/v2/member/${pathSegment(username)}/game/custom-picture`);
  }
}

type GameId = [gameCode: string, inGameId: string, serverCode: string | null];
type GameAccount = [...GameId, platformCode: string | null];

export class ValidateGameId extends ApiRequest {
  override readonly isWrite = false;

  constructor(...[gameCode, inGameId, serverCode]: GameId) {
    super('post', '/api/v2/member/game/check-duplicate-name');
    this.addData({ game_code: gameCode, in_game_id: inGameId, game_server_code: serverCode });
  }
}

/** A game that the member hasn't bound yet. */
export class BindGameId extends ApiRequest {
  constructor(...account: GameAccount) {
    super('post', '/api/v2/member/game/bind', true);
    this.addData(accountData(...account));
  }
}

/** Another account of a game that is bound already. */
export class RebindGameId extends ApiRequest {
  constructor(...account: GameAccount) {
    super('post', '/api/v2/member/game/rebind', true);
    this.addData(accountData(...account));
  }
}

function accountData(...[gameCode, inGameId, serverCode, platformCode]: GameAccount) {
  return { game_code: gameCode, in_game_id: inGameId, game_server_code: serverCode, platform_code: platformCode };
}

const ACTION = { REFRESH: 'refresh', DELETE: 'delete', SET_MANUAL: 'set_manual', MODIFY: 'modify_stats' } as const;

export class UpdateGameSettings extends MultipartRequest {
  static readonly ACTION = ACTION;

  constructor(
    gameCode: string,
    action: (typeof ACTION)[keyof typeof ACTION],
    imagePath: string | null = null,
    isImageDelete = false,
  ) {
    super('post', '/api/v2/member/game/modify-setting-card', true);
    const req = { game_code: gameCode, action, ...(isImageDelete && { is_image_delete: true }) };
    this.addPart('req', ContentType.Json, JSON.stringify(req));
    if (imagePath) this.addPart('image', ContentType.File, imagePath, 'image');
  }
}

export class QueryGameSettings extends ApiRequest<{ game_setting_card: GameSettingCardJSON }> {
  constructor(username: string, gameCode: string) {
    super('get', `/api/v2/member/${pathSegment(username)}/game/${pathSegment(gameCode)}/setting-card`);
  }
}

export class UploadCustomGameCover extends MultipartRequest {
  constructor(gameCode: string, imagePath: string | null) {
    super('post', '/api/v2/member/game/custom-picture', true);
    this.addPart('req', ContentType.Json, JSON.stringify({ game_code: gameCode }));
    if (imagePath) this.addPart('image', ContentType.File, imagePath, 'image');
  }
}

export class DeleteCustomGameCover extends ApiRequest {
  constructor(gameCode: string) {
    super('post', `/api/v2/member/game/${pathSegment(gameCode)}/delete/custom-picture`, true);
  }
}
