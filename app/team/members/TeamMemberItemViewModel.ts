import { AppManager } from '../../core/app/AppManager';
import { ROLE } from '../../core/constants/socialConstants';
import { showUserCard } from '../../core/navigation/commonPages';
import { format } from '../../core/texts/format';
import { I18n } from '../../core/texts/I18n';
import { MemberService } from '../../member/MemberService';
import type { TeamMember } from '../records/TeamMember';
import { TeamService } from '../TeamService';
import { gameFacts } from './gameFacts';

type Id = string | number;

/** The list that a member's row stands in. */
export interface TeamMemberParent {
  readonly teamId: Id | null | undefined;
  /** After a change of roles. `reset`: the signed-in member is something else in the team now. */
  onMemberUpdated?(reset: boolean): unknown;
  /** A change failed. It may have been done all the same, so the list is read again. */
  onMemberUpdateFailed?(): unknown;
}

const VIEWER_PERM = {
  REMOVE: 'remove',
  ASSIGN_LEADER: 'assignLeader',
  ASSIGN_CO_LEADER: 'assignCoLeader',
  REMOVE_CO_LEADER: 'removeCoLeader',
  CHANGE_CO_LEADER: 'changeCoLeader',
} as const;

/** A member in the lists of a team, with what the signed-in one may change about them. */
export class TeamMemberItemViewModel {
  static readonly VIEWER_PERM = VIEWER_PERM;

  readonly id: Id;
  readonly name: string;
  readonly username: string;
  readonly avatar: string | null;
  readonly inGameId?: string | null;
  readonly isVerified?: boolean;
  /** Rank, then positions. */
  readonly icons: readonly string[];
  readonly isOnline?: boolean;
  readonly isLeader: boolean;
  readonly isCoLeader: boolean;
  readonly viewerPerms: readonly string[];

  constructor(
    member: TeamMember,
    private readonly parent: TeamMemberParent,
  ) {
    this.id = member.id;
    this.name = member.nickname;
    this.username = member.username;
    this.avatar = AppManager.addressOf(member.avatar);
    const { inGameId, isVerified, icons } = gameFacts(member.gameData);
    this.inGameId = inGameId;
    this.isVerified = isVerified;
    this.icons = icons;
    this.isOnline = member.isOnline;
    this.isLeader = member.teamRole.isLeader ?? false;
    this.isCoLeader = member.teamRole.isCoLeader ?? false;
    this.viewerPerms = member.viewerPerms ?? [];
  }

  get role(): string {
    if (this.isLeader) return I18n.t('team_leader');
    return I18n.t(this.isCoLeader ? 'team_coleader' : 'team_info_member_list_member');
  }

  get iconRole() {
    return [this.isLeader ? ROLE.Leader : this.isCoLeader ? ROLE.CoLeader : ROLE.Member];
  }

  /** What the server allows, in its order; what this version doesn't know is left out. */
  get menuOptions() {
    const actions = this.actions();
    return this.viewerPerms.flatMap((permission) => {
      const action = actions[permission];
      return action ? { ID: permission, name: I18n.t(action.name), onClick: () => this.ask(action) } : [];
    });
  }

  onClick = () => showUserCard(this.username);

  assignLeader = () => this.change(TeamService.changeLdader, true);
  assignCoLeader = () => this.change(TeamService.assignCoLeader, false);
  removeCoLeader = () => this.change(TeamService.removeCoLeader, false);
  /** Hands over the signed-in member's own seat. */
  changeCoLeader = () => this.change(TeamService.transferCoLeader, true);
  remove = () => this.change(TeamService.removeMember, String(MemberService.myProfile.memberID) === String(this.id));

  private actions(): Readonly<Record<string, Action | undefined>> {
    const coLeader = {
      name: 'team_info_option_member_manage_more2',
      question: 'team_info_option_member_manage_more2_desc',
    };
    return {
      [VIEWER_PERM.ASSIGN_LEADER]: {
        name: 'team_info_option_member_manage_more1',
        question: 'team_info_option_member_manage_more1_desc',
        run: this.assignLeader,
      },
      [VIEWER_PERM.ASSIGN_CO_LEADER]: { ...coLeader, run: this.assignCoLeader },
      [VIEWER_PERM.CHANGE_CO_LEADER]: { ...coLeader, run: this.changeCoLeader },
      [VIEWER_PERM.REMOVE_CO_LEADER]: {
        name: 'team_info_option_membership_remove_coleader',
        question: 'team_info_option_member_manage_more3_desc',
        run: this.removeCoLeader,
      },
      [VIEWER_PERM.REMOVE]: {
        name: 'team_info_option_member_manage_more3',
        question: 'team_info_option_member_manage_more4_desc',
        run: this.remove,
      },
    };
  }

  private ask({ question, run }: Action) {
    AppManager.showWarningMessage({ message: format(I18n.t(question), this.name) }, run, () => {});
  }

  private async change(request: (teamId: Id, memberId: Id) => Promise<unknown>, reset: boolean) {
    const { teamId } = this.parent;
    if (teamId == null) return;
    const isDone = await AppManager.whileBusy(() => request(teamId, this.id));
    if (isDone) await this.parent.onMemberUpdated?.(reset);
    else this.parent.onMemberUpdateFailed?.();
  }
}

interface Action {
  /** Keys of the texts. */
  name: string;
  question: string;
  run: () => unknown;
}
