import { AppManager } from '../../core/app/AppManager';
import { PAGE_SIZE } from '../../core/constants/socialConstants';
import { PagedList } from '../../core/lists/PagedList';
import { showUserCard } from '../../core/navigation/commonPages';
import { ClubService } from '../ClubService';
import type { ClubMember } from '../records/ClubMember';

export class ClubFollowerListViewModel {
  readonly followers = new PagedList(async (page) => {
    const { followers, ...meta } = await ClubService.getFollowers(
      this.clubId,
      null,
      page,
      PAGE_SIZE.CLUB_FOLLOWER_LIST,
    );
    return { ...meta, rows: followers.map(toRow) };
  });

  constructor(private readonly clubId: string | number) {}
}

const toRow = ({ id, nickname, username, avatar }: ClubMember) => ({
  id,
  name: nickname,
  avatar: AppManager.addressOf(avatar),
  onClick: () => showUserCard(username),
});
