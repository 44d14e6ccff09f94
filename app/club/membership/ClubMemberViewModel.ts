import { computed, observableRef, runInAction } from 'mobx';
import { AppManager } from '../../core/app/AppManager';
import { ROLE } from '../../core/constants/socialConstants';
import { showUserCard } from '../../core/navigation/commonPages';
import { format } from '../../core/texts/format';
import { I18n } from '../../core/texts/I18n';
import type { ClubRole } from '../../member/connections/ClubRole';
import { ClubService } from '../ClubService';
import type { ClubMember } from '../records/ClubMember';

/** What the server may allow the viewer to do with a member. */
export const VIEWER_PERM = {
  ASSIGN_OWNER: 'assignOwner',
  ASSIGN_ADMIN: 'assignAdmin',
  REMOVE_ADMIN: 'removeAdmin',
  ASSIGN_JUDGE: 'assignJudge',
  REMOVE_JUDGE: 'removeJudge',
  REMOVE: 'remove',
} as const;

type MenuEntry = readonly [permission: string, text: string, onClick: () => void];

/** Somebody in a club, as those who run it see them. */
export class ClubMemberViewModel {
  readonly id: number;
  readonly name: string;
  readonly username: string;
  readonly avatar: string | null;
  readonly isOnline: boolean;
  @observableRef accessor viewerPerms: readonly string[];
  @observableRef private accessor clubRole: ClubRole | null;

  constructor(
    member: ClubMember,
    private readonly clubId: string | number,
    private readonly onMemberRemoved: (memberId: number) => void,
    /** After a failure somebody may be something else all the same: the answer may have got lost alone. */
    private readonly readAnew: () => unknown,
  ) {
    this.id = member.id;
    this.name = member.nickname;
    this.username = member.username;
    this.avatar = AppManager.addressOf(member.avatar);
    this.isOnline = member.isOnline;
    this.viewerPerms = member.viewerPerms ?? [];
    this.clubRole = member.role;
  }

  get isOwner(): boolean {
    return this.clubRole?.isOwner ?? false;
  }

  get isAdmin(): boolean {
    return this.clubRole?.isAdmin ?? false;
  }

  get isJudge(): boolean {
    return this.clubRole?.isJudge ?? false;
  }

  @computed get role() {
    return [
      ...(this.isOwner ? [ROLE.Owner] : []),
      ...(this.isAdmin ? [ROLE.Admin] : []),
      ...(this.isJudge ? [ROLE.Judge] : []),
    ];
  }

  /** In the order of the server. What it allows beyond the known has no entry. */
  @computed get menuOptions() {
    return this.viewerPerms.flatMap((permission) => {
      const [, text, onClick] = this.menu.find(([known]) => known === permission) ?? [];
      return text ? [{ ID: permission, name: I18n.t(text), onClick }] : [];
    });
  }

  onClick = () => showUserCard(this.username);

  /** One call gives the role or takes it: its reply tells which. */
  _changeAdmin = () =>
    this.change(async () => {
      this._updateRoleAndViewerPerms(await ClubService.changeAdmin(this.clubId, this.id));
      this.tell(this.isAdmin ? 'assign_to_admin_hint' : 'remove_admin_hint');
    });

  _changeJudge = () =>
    this.change(async () => {
      this._updateRoleAndViewerPerms(await ClubService.changeJudge(this.clubId, this.id));
      this.tell(this.isJudge ? 'assign_to_bracketmaster_hint' : 'remove_bracketmaster_hint');
    });

  _assignToOwner = () => {
    const question = {
      title: I18n.t('social_club_member_list_menu_assign_to_owner_title'),
      message: I18n.t('social_club_member_list_menu_assign_to_owner_desc'),
      confirmText: I18n.t('btn_confirm'),
    };
    AppManager.showMessage(question, () =>
      this.change(async () => {
        this._updateRoleAndViewerPerms(await ClubService.changeOwner(this.clubId, this.id));
      }),
    );
  };

  _removeMember = () => {
    const question = {
      title: I18n.t('social_club_remove_user'),
      message: format(I18n.t('social_club_remove_user_desc'), this.name),
      confirmText: I18n.t('btn_confirm'),
    };
    AppManager.showMessage(question, async () => {
      if (await this.change(() => ClubService.deleteMember(this.clubId, this.id))) this.onMemberRemoved(this.id);
    });
  };

  private readonly menu: readonly MenuEntry[] = [
    [VIEWER_PERM.ASSIGN_OWNER, 'social_club_member_list_menu_assign_to_owner', this._assignToOwner],
    [VIEWER_PERM.ASSIGN_ADMIN, 'social_club_member_list_menu_assign_to_admin', this._changeAdmin],
    [VIEWER_PERM.REMOVE_ADMIN, 'social_club_member_list_menu_remove_admin', this._changeAdmin],
    [VIEWER_PERM.ASSIGN_JUDGE, 'social_club_member_list_menu_assign_to_bracketmaster', this._changeJudge],
    [VIEWER_PERM.REMOVE_JUDGE, 'social_club_member_list_menu_remove_bracketmaster', this._changeJudge],
    [VIEWER_PERM.REMOVE, 'social_club_member_list_menu_remove_from_club', this._removeMember],
  ];

  private async change(step: () => Promise<unknown>): Promise<boolean> {
    const isDone = await AppManager.whileBusy(step);
    if (!isDone) this.readAnew();
    return isDone;
  }

  private tell(hint: string) {
    AppManager.showSuccessToast(format(I18n.t(`social_club_member_list_menu_${hint}`), this.name));
  }

  _updateRoleAndViewerPerms = ({ role, viewerPerms }: ClubMember) =>
    runInAction(() => {
      this.clubRole = role;
      this.viewerPerms = viewerPerms ?? [];
    });
}
