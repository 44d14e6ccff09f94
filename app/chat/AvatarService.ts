import { BaseService } from '../core/requests/BaseService';
import { ServerError } from '../core/requests/errors';
import { AvatarApi, type AvatarEntry, type AvatarKind } from './AvatarApi';

type Entries = Readonly<Record<string, AvatarEntry | undefined>>;

class AvatarServiceClass extends BaseService {
  /** Asked for again, they would refuse all others. */
  private readonly suspended = new Set<string>();

  /** By id as a text. Somebody may be missing. One suspended member refuses the whole list. */
  getAvatarList = async (type: AvatarKind, ids: readonly (string | number)[]): Promise<Entries> =>
    (await this.runRequest(new AvatarApi.GetListAvatar(type, ids))).avatars;

  /** Whoever can be named: after a refusal each is asked for alone, so that nobody hides another's name. It never fails. */
  findAvatars = async (type: AvatarKind, all: readonly string[]): Promise<Entries> => {
    const ids = type === 'member' ? all.filter((id) => !this.suspended.has(id)) : all;
    if (ids.length === 0) return {};
    try {
      return await this.getAvatarList(type, ids);
    } catch (error) {
      if (ids.length === 1) {
        if (isSuspension(error)) this.suspended.add(ids[0]);
        return {};
      }
      const entries = await Promise.all(ids.map((id) => this.findAvatars(type, [id])));
      return Object.assign({}, ...entries);
    }
  };
}

/** Whether the main server tells nothing of a member since their account is suspended. */
export const isSuspension = (error: unknown) => error instanceof ServerError && error.errorCode === 'M2007';

export const AvatarService = new AvatarServiceClass();
