import { ScreenTracker } from '../../core/analytics/ScreenTracker';
import { tracker } from '../../core/analytics/tracker';
import type { PageMeta } from '../../core/requests/BaseService';
import { MemberService } from '../../member/MemberService';
import { InviteeViewModel } from '../../team/invite/InviteeViewModel';
import { KeywordListViewModel } from '../../team/invite/KeywordListViewModel';
import { ClubService } from '../ClubService';
import type { ClubInvitee } from '../records/ClubInvitee';

export type InvitingClub = { clubId: string | number; clubName?: string };

/** Somebody whom the club can invite. */
export class ClubInviteeViewModel extends InviteeViewModel {
  constructor(
    invitee: ClubInvitee,
    readonly parent: InvitingClub,
  ) {
    super(invitee, async () => {
      await ClubService.invite(parent.clubId, invitee.nickname);
      const { username } = MemberService.myProfile;
      tracker.sendClubInvitation({ clubName: parent.clubName, username, target: invitee.username });
    });
  }
}

class ClubInviteList extends KeywordListViewModel<ClubInviteeViewModel> {
  constructor(
    club: InvitingClub,
    private readonly name: string,
    read: (keyword: string, page: number) => Promise<PageMeta & { invitees: readonly ClubInvitee[] }>,
  ) {
    super(async (keyword, page) => {
      const { invitees, ...meta } = await read(keyword, page);
      return { ...meta, rows: invitees.map((invitee) => new ClubInviteeViewModel(invitee, club)) };
    });
  }

  onEnter() {
    super.onEnter();
    ScreenTracker.send(this.name);
  }
}

/** Whom the server suggests, and whom it finds once there is a keyword. */
export class ClubInviteExploreViewModel extends ClubInviteList {
  constructor(club: InvitingClub) {
    super(club, 'explore', (keyword, page) =>
      keyword
        ? ClubService.searchInvitees(club.clubId, keyword, page)
        : ClubService.queryRecommendedMembers(club.clubId, page),
    );
  }
}

/** Those who follow the club. */
export class ClubInviteFollowingViewModel extends ClubInviteList {
  constructor(club: InvitingClub) {
    super(club, 'following', (keyword, page) => ClubService.queryInvitees(club.clubId, keyword, page));
  }
}
