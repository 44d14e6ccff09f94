import { PAGE_SIZE } from '../../core/constants/socialConstants';
import type { AppEvent } from '../../core/events/AppEvent';
import { Event } from '../../core/events/Event';
import { PagedList } from '../../core/lists/PagedList';
import { NavigationManager } from '../../core/navigation/NavigationManager';
import { openPage } from '../../core/navigation/openPage';
import { APP_STACK, NAV } from '../../core/navigation/routeKeys';
import { UserStore } from '../../core/stores/UserStore';
import { ClubService } from '../ClubService';
import type { ClubMember } from '../records/ClubMember';
import { ClubMemberViewModel } from './ClubMemberViewModel';

type Id = string | number;
/** `clubName` is absent when a notification opened the page. */
export type ClubMembershipParams = { clubId: Id; clubName?: string };

/** Everybody in a club, and what each of them is. */
export class ClubMembershipViewModel {
  readonly members: PagedList<ClubMemberViewModel> = new PagedList(async (page) => {
    const { clubId } = this.params;
    const { members, ...meta } = await ClubService.queryMembers(
      clubId,
      null,
      page,
      PAGE_SIZE.CLUB_MEMBER_LIST,
      null,
      true,
    );
    const toRow = (member: ClubMember) =>
      new ClubMemberViewModel(member, clubId, this.onMemberRemoved, this.members.renew);
    return { ...meta, rows: members.map(toRow) };
  });

  constructor(private readonly params: ClubMembershipParams) {}

  onInviteClicked = () => {
    const { clubId, clubName } = this.params;
    openPage(APP_STACK.ClubInvite, { clubId, clubName });
  };

  onClubEvent = (event: AppEvent) => {
    const { RemoveMember, ChangeOwner } = Event.Club;
    if (event instanceof RemoveMember) this.onMemberRemoved(event.payload.memberId);
    else if (event instanceof ChangeOwner) this.onOwnerChannged();
  };

  /** With a new owner everybody may do other things. */
  onOwnerChannged = () => this.members.refresh();

  onMemberRemoved = (memberId: Id) => {
    this.members.remove(memberId);
    if (String(memberId) === String(UserStore.profile?.memberID)) returnToClub();
  };
}

/** Whoever has left goes back to the club's page; a notification opens the list without one beneath. */
function returnToClub() {
  const { routes } = NavigationManager.getState(NAV.AppStack);
  const below = routes.slice(0, -1).map(({ routeName }) => routeName);
  if (below.at(-1) === APP_STACK.ClubSetting && below.at(-2) === APP_STACK.ClubDetail) NavigationManager.pop(2);
  else NavigationManager.goBack();
}
