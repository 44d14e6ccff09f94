import { ChatFriend, ChatFriendSkeleton } from '../../chat/ChatFriend';
import { AppManager } from '../../core/app/AppManager';
import { PAGE_SIZE } from '../../core/constants/socialConstants';
import { PagedList } from '../../core/lists/PagedList';
import { showUserCard } from '../../core/navigation/commonPages';
import type { MemberService } from '../../member/MemberService';
import { DEFAULT_FACE } from '../../ui/avatar/Avatar';
import { listTab } from '../ListTab';

type ReadMembers = typeof MemberService.getFollowers;
type MemberAvatar = Awaited<ReturnType<ReadMembers>>['members'][number]['avatar'];

const toFriend = ({ id, url_key: username, name: nickname, logo_image }: MemberAvatar) => ({
  id,
  username,
  nickname,
  avatar: AppManager.getAbsoluteURL(logo_image),
});
type Friend = ReturnType<typeof toFriend>;

const renderFriend = ({ item: { avatar, nickname, username } }: { item: Friend }) => (
  <ChatFriend circleAvatar avatar={avatar || DEFAULT_FACE} text={nickname} onClick={() => showUserCard(username)} />
);

/** A tab with the followers of a member, or with those whom they follow. */
export const followTab = (username: string, readMembers: ReadMembers, segment: string) =>
  listTab({
    list: new PagedList(async (page) => {
      const { members, ...meta } = await readMembers(username, null, page, PAGE_SIZE.FOLLOWER_LIST);
      return { ...meta, rows: members.map(({ avatar }) => toFriend(avatar)) };
    }),
    renderItem: renderFriend,
    skeleton: ChatFriendSkeleton,
    segment,
  });
