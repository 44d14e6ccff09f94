import { BaseService } from '../core/requests/BaseService';
import { AvatarApi, type AvatarKind } from './AvatarApi';

class AvatarServiceClass extends BaseService {
  /** By id as a text. Somebody may be missing, and "M2007" says that a member is suspended. */
  getAvatarList = async (type: AvatarKind, ids: readonly (string | number)[]) =>
    (await this.runRequest(new AvatarApi.GetListAvatar(type, ids))).avatars;
}

export const AvatarService = new AvatarServiceClass();
