import { type AvatarJSON, MemberAvatarInfo } from '../../core/records/AvatarInfo';
import type { ImageInfo } from '../../core/records/ImageInfo';
import { ClubRole, type ClubRoleJSON } from '../../member/connections/ClubRole';

export interface ClubMemberJSON {
  member_avatar: AvatarJSON;
  /** What the signed-in member may do to this one. */
  view_perms?: readonly string[] | null;
  club_role?: ClubRoleJSON | null;
}

/** Somebody in a club's list of members or of followers. */
export class ClubMember {
  readonly id!: number;
  readonly nickname!: string;
  readonly username!: string;
  readonly avatar!: ImageInfo | null;
  readonly border!: ImageInfo | null;
  /** False for somebody who was banned. */
  readonly isEnabled!: boolean;
  readonly viewerPerms!: readonly string[] | null;
  readonly role!: ClubRole | null;
  /** Known only to lists that ask for it. */
  readonly isOnline!: boolean;

  constructor(fields: ClubMember) {
    Object.assign(this, fields);
  }

  static fromJSON(json: ClubMemberJSON, isOnline = false): ClubMember {
    const { id, nickname, username, logo, border, isEnabled = false } = MemberAvatarInfo.fromJSON(json.member_avatar);
    return new ClubMember({
      id,
      nickname,
      username,
      avatar: logo,
      border,
      isEnabled,
      viewerPerms: json.view_perms ?? null,
      role: json.club_role ? ClubRole.fromJSON(json.club_role) : null,
      isOnline,
    });
  }
}
