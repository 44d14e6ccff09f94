import { AppManager } from '../../core/app/AppManager';
import { TARGET_TYPE, WALL_TYPE } from '../../core/constants/socialConstants';
import { UserStore } from '../../core/stores/UserStore';
import { NewPostViewModel } from './NewPostViewModel';

/** A post for the signed-in member's own wall. */
export function newMemberPost(): NewPostViewModel {
  const { memberID = 0, avatar, nickname } = UserStore.profile ?? {};
  const header = { avatar: AppManager.addressOf(avatar), name: nickname };
  return new NewPostViewModel(WALL_TYPE.MemberPost, TARGET_TYPE.Member, memberID, null, header);
}
