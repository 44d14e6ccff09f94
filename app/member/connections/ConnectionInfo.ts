import { AvatarInfo, type AvatarJSON } from '../../core/records/AvatarInfo';
import type { ImageInfo } from '../../core/records/ImageInfo';
import { ClubRole, type ClubRoleJSON } from './ClubRole';
import { TeamRole, type TeamRoleJSON } from './TeamRole';

export interface ConnectionJSON {
  avatar: AvatarJSON;
  role?: (TeamRoleJSON & ClubRoleJSON) | null;
  follower_count?: number;
  member_count?: number;
  game_code?: string;
}

/** A team or club that a member belongs to or follows. */
export class ConnectionInfo {
  /** "team" or "club". */
  readonly type!: string;
  readonly id!: number;
  readonly urlKey!: string;
  readonly name!: string;
  /** False for one that was banned. */
  readonly isEnabled?: boolean;
  readonly logo!: ImageInfo | null;
  readonly border!: ImageInfo | null;
  readonly isOfficial?: boolean;
  /** What the member is in it. */
  readonly role?: TeamRole | ClubRole | null;
  readonly followerCount?: number;
  readonly memberCount?: number;
  readonly gameCode?: string;

  constructor(fields: ConnectionInfo) {
    Object.assign(this, fields);
  }

  static fromJSON(json: ConnectionJSON): ConnectionInfo {
    const { type, id, urlKey, name, isEnabled, logo, border, isVtOfficial } = AvatarInfo.fromJSON(json.avatar);
    return new ConnectionInfo({
      type,
      id,
      urlKey,
      name,
      isEnabled,
      logo,
      border,
      isOfficial: isVtOfficial,
      role: json.role && roleIn(type, json.role),
      followerCount: json.follower_count,
      memberCount: json.member_count,
      gameCode: json.game_code,
    });
  }
}

function roleIn(type: string, role: TeamRoleJSON & ClubRoleJSON) {
  if (type === 'team') return TeamRole.fromJSON(role);
  return type === 'club' ? ClubRole.fromJSON(role) : undefined;
}
