import { NavigationManager } from '../../core/navigation/NavigationManager';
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

  onRepTeamInvitationUpdated = (answer: InvitationAnswer | undefined, { id }: RepTeamInvitationItemViewModel) => {
    this.updated = true;
    // A team represents one club: with the first yes the others are settled.
    if (answer?.isAccepted) NavigationManager.goBack();
    else this.requests.remove(id);
  };
}
