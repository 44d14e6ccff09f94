import type { ImageInfoJSON } from '../core/records/ImageInfo';
import { ApiRequest } from '../core/requests/ApiRequest';
import { encodeText } from '../core/requests/pathSegment';

export type AvatarKind = 'member' | 'team' | 'club';

/** Name and picture of a member, team or club. Conversations know only their ids. */
export interface AvatarEntry {
  /** A member's nickname. */
  name: string;
  logo_image?: ImageInfoJSON | null;
  url_key: string;
  is_vt_official?: boolean;
}

class GetListAvatar extends ApiRequest<{ avatars: Readonly<Record<string, AvatarEntry | undefined>> }> {
  constructor(type: AvatarKind, ids: readonly (string | number)[]) {
    // Other people choose the names of channels, and with them the ids.
    super('get', `/api/avatar-list/${type}?${ids.map((id) => `id=${encodeText(id)}`).join('&')}`, true);
  }
}

export const AvatarApi = { GetListAvatar };
