import { ClubTalkTarget, MemberTalkTarget, TeamTalkTarget } from '../../core/constants/talkTargets';
import { UserStore } from '../../core/stores/UserStore';
import { MemberService } from '../../member/MemberService';
import { AvatarService, isSuspension } from '../AvatarService';
import { pictureAddress } from '../pictureAddress';
import type { TalkTarget } from './findChannel';

/** Whom a conversation shows in its bar. */
export interface TargetInfo {
  name?: string | null;
  avatar?: string | null;
  isBanned?: boolean;
}

/** What the opener didn't know of the target is looked up. */
export async function readTarget(talk: TalkTarget): Promise<TargetInfo> {
  const { id, nickname, avatar } = talk;
  if (talk instanceof ClubTalkTarget || (nickname && avatar)) return { name: nickname, avatar };
  if (talk instanceof TeamTalkTarget) {
    const { connections } = await MemberService.queryTeamConnections(UserStore.profile?.memberID ?? 0, -1, 1);
    const team = connections.find((each) => String(each.id) === String(id));
    return { name: nickname || team?.name, avatar: avatar || pictureAddress(team?.logo) };
  }
  if (!(talk instanceof MemberTalkTarget) || id === undefined) return { name: nickname, avatar };
  try {
    const entry = (await AvatarService.getAvatarList('member', [id]))[String(id)];
    return { name: entry?.name || nickname || talk.username, avatar: pictureAddress(entry?.logo_image) || avatar };
  } catch (error) {
    return { name: nickname || talk.username, avatar, isBanned: isSuspension(error) };
  }
}
