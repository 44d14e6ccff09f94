import { PAGE_SIZE } from '../../core/constants/socialConstants';
import { I18n } from '../../core/texts/I18n';
import { TeamService } from '../TeamService';
import { type GameTagNames, queryGameTagNames } from './gameTagNames';
import { type MemberRequestParent, TeamMemberRequestItemViewModel } from './TeamMemberRequestItemViewModel';
import { ItemType, type RequestListOptions, TeamRequestListViewModel } from './TeamRequestListViewModel';

interface MemberRequestListOptions extends RequestListOptions, Partial<GameTagNames> {
  teamId: string | number;
  /** Without it the details of a request name neither rank nor position. */
  gameCode?: string | null;
}

/** Everybody who asks to join a team; `TeamSettingMore` shows it. */
export class TeamMemberRequestListViewModel
  extends TeamRequestListViewModel<TeamMemberRequestItemViewModel>
  implements MemberRequestParent
{
  override readonly itemType = ItemType.Member;
  private names: GameTagNames | null;

  constructor(private readonly options: MemberRequestListOptions) {
    super(options, async (page) => {
      const { applicants, ...meta } = await TeamService.queryApplicants(
        options.teamId,
        page,
        PAGE_SIZE.TEAM_REQUEST_LIST,
        true,
      );
      return { ...meta, rows: applicants.map((applicant) => new TeamMemberRequestItemViewModel(applicant, this)) };
    });
    const { rankNameMap, positionNameMap } = options;
    this.names = rankNameMap && positionNameMap ? { rankNameMap, positionNameMap } : null;
  }

  override get title() {
    return I18n.t('team_member_request');
  }

  getRankAndPositionMaps = async (): Promise<GameTagNames> => {
    this.names ??= await queryGameTagNames(this.options.gameCode);
    return this.names;
  };

  onMemberRequestFailed = () => this.readAnew();

  onMemberRequestUpdated = ({ id }: TeamMemberRequestItemViewModel) => {
    this.updated = true;
    this.requests.remove(id);
  };
}
