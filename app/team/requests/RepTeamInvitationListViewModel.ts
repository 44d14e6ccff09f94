import { NavigationManager } from '../../core/navigation/NavigationManager';
import { NAV } from '../../core/navigation/routeKeys';
import { I18n } from '../../core/texts/I18n';
import { TeamService } from '../TeamService';
import {
  type InvitationAnswer,
  type InvitationParent,
  RepTeamInvitationItemViewModel,
} from './RepTeamInvitationItemViewModel';
import { ItemType, type RequestListOptions, TeamRequestListViewModel } from './TeamRequestListViewModel';

/** Every club that asks the team to represent it. */
export class RepTeamInvitationListViewModel
  extends TeamRequestListViewModel<RepTeamInvitationItemViewModel>
  implements InvitationParent
{
  override readonly itemType = ItemType.Invitation;

  constructor(options: RequestListOptions & { teamId: string | number }) {
    super(options, async () => {
      const { invitations, failed } = await TeamService.queryRepTeamInvitations(options.teamId);
      const rows = invitations.map((invitation) => new RepTeamInvitationItemViewModel(invitation, this));
      return { rows, pages: 1, failed };
    });
  }

  override get title() {
    return I18n.t('team_join_club_invitation');
  }

  onRepTeamInvitationFailed = () => this.readAnew();

  onRepTeamInvitationUpdated = async (answer: InvitationAnswer | undefined, { id }: RepTeamInvitationItemViewModel) => {
    this.updated = true;
    this.requests.remove(id);
    if (!answer?.isAccepted) return;
    // A team represents one club: with the first yes the others are settled.
    await NavigationManager.whenSettled(NAV.AppStack);
    NavigationManager.goBack();
  };
}
