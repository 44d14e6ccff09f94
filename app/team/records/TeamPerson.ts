import { type AvatarJSON, MemberAvatarInfo } from '../../core/records/AvatarInfo';
import type { ImageInfo } from '../../core/records/ImageInfo';
import { MemberGameData, type MemberGameDataJSON } from './MemberGameData';

export interface TeamPersonJSON {
  member_avatar: AvatarJSON;
  member_game_data?: MemberGameDataJSON | null;
}

/** What the lists of a team show of everybody: members, applicants and those who can be invited. */
export interface TeamPerson {
  readonly id: number;
  readonly nickname: string;
  readonly username: string;
  readonly avatar: ImageInfo | null;
  readonly border: ImageInfo | null;
  /** False for somebody who was banned. */
  readonly isEnabled?: boolean;
  /** For the game of the team. */
  readonly gameData: MemberGameData | null;
  /** Known only to lists that ask for it. */
  readonly isOnline?: boolean;
}

export function readPerson(json: TeamPersonJSON, isOnline: boolean | undefined): TeamPerson {
  const { id, nickname, username, logo, border, isEnabled } = MemberAvatarInfo.fromJSON(json.member_avatar);
  const gameData = json.member_game_data ? MemberGameData.fromJSON(json.member_game_data) : null;
  return { id, nickname, username, avatar: logo, border, isEnabled, gameData, isOnline };
}
