import { type GameTagJSON, RankTag } from '../../core/games/RankTag';

export interface MemberGameDataJSON {
  game_id?: number;
  game_code: string;
  game_server_code?: string | null;
  in_game_id?: string | null;
  is_in_game_id_verified?: boolean;
  game_positions?: readonly GameTagJSON[] | null;
  game_rank?: GameTagJSON | null;
  is_stat_auto?: boolean;
}

/** What a member is in the game of a team. */
export class MemberGameData {
  readonly gameId?: number;
  readonly gameCode!: string;
  readonly gameServerCode?: string | null;
  readonly inGameId?: string | null;
  readonly isInGameIdVerified?: boolean;
  readonly positions!: readonly RankTag[];
  readonly rank!: RankTag | null;
  readonly isStatAuto?: boolean;

  constructor(fields: MemberGameData) {
    Object.assign(this, fields);
  }

  static fromJSON(json: MemberGameDataJSON): MemberGameData {
    return new MemberGameData({
      gameId: json.game_id,
      gameCode: json.game_code,
      gameServerCode: json.game_server_code,
      inGameId: json.in_game_id,
      isInGameIdVerified: json.is_in_game_id_verified,
      positions: (json.game_positions ?? []).map(RankTag.fromJSON),
      rank: json.game_rank ? RankTag.fromJSON(json.game_rank) : null,
      isStatAuto: json.is_stat_auto,
    });
  }
}
