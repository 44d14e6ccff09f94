import { AppManager } from '../../core/app/AppManager';
import { openPage } from '../../core/navigation/openPage';
import { APP_STACK } from '../../core/navigation/routeKeys';
import type { AvatarInfo, MemberAvatarInfo } from '../../core/records/AvatarInfo';
import { I18n } from '../../core/texts/I18n';
import { outlastDoubleTap } from '../../core/utils/async';
import { TeamService } from '../TeamService';

type Id = string | number;

/** Neither is set when the team has left the club that it represented. */
export interface InvitationAnswer {
  isAccepted?: boolean;
  isDeclined?: boolean;
}

export interface InvitationParent {
  onRepTeamInvitationUpdated(answer: InvitationAnswer | undefined, invitation: RepTeamInvitationItemViewModel): unknown;
  /** An answer failed. The invitation may be settled all the same, so the list is read again. */
  onRepTeamInvitationFailed(): unknown;
}

interface Invitation {
  clubTeamId: Id;
  club: AvatarInfo;
  clubOwner?: MemberAvatarInfo | null;
}

/** A club that asks the team to represent it, or the club that it represents. */
export class RepTeamInvitationItemViewModel {
  readonly id: Id;
  readonly name: string;
  readonly avatar: string | null;
  readonly clubOwnerName?: string;
  private readonly urlKey: string;

  constructor(
    { clubTeamId, club, clubOwner }: Invitation,
    private readonly parent: InvitationParent,
    /** The team represents the club. */
    readonly isAccepted = false,
  ) {
    this.id = clubTeamId;
    this.name = club.name;
    this.avatar = AppManager.addressOf(club.logo);
    this.clubOwnerName = clubOwner?.nickname;
    this.urlKey = club.urlKey;
  }

  get menuOptions() {
    return this.isAccepted ? [{ ID: 'leave', name: I18n.t('social_club_btn_leave'), onClick: this._onLeave }] : [];
  }

  onClick = () => {
    const { urlKey } = this;
    if (urlKey) openPage(APP_STACK.ClubDetail, { urlKey });
  };

  onAcceptClick = () => this.answer(TeamService.approveRepTeamInvitation, { isAccepted: true });
  onDeclineClick = () => this.answer(TeamService.rejectRepTeamInvitation, { isDeclined: true });
  _onLeave = () => this.answer(TeamService.removeRepTeam);

  private async answer(request: (clubTeamId: Id) => Promise<unknown>, answer?: InvitationAnswer) {
    const isDone = await AppManager.whileBusy(() => outlastDoubleTap(request(this.id)));
    if (isDone) this.parent.onRepTeamInvitationUpdated(answer, this);
    else this.parent.onRepTeamInvitationFailed();
  }
}
