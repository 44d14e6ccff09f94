import Invited from '@phosphor-icons/core/assets/regular/check.svg';
import { observable, runInAction } from 'mobx';
import { AppManager } from '../core/app/AppManager';
import { showUserCard } from '../core/navigation/commonPages';
import type { ImageInfo } from '../core/records/ImageInfo';
import { I18n } from '../core/texts/I18n';
import { TeamInvitee } from './TeamInvitee';

const { JOINED, INVITED, INVITABLE } = TeamInvitee.STATUS;

export interface Invitee {
  readonly id: string | number;
  readonly nickname: string;
  readonly username: string;
  readonly avatar: ImageInfo | null;
  readonly isOnline?: boolean;
  /** One of `TeamInvitee.STATUS`. */
  readonly status?: string | null;
}

/** Somebody in the list of those whom a team or a club can invite. */
export class InviteeViewModel {
  readonly id: string | number;
  readonly name: string;
  readonly username: string;
  readonly avatar: string | null;
  readonly isOnline?: boolean;
  @observable accessor status: string | null | undefined;

  /** `invite` sends the invitation. */
  constructor(
    { id, nickname, username, avatar, isOnline, status }: Invitee,
    private readonly invite: () => Promise<unknown>,
  ) {
    this.id = id;
    this.name = nickname;
    this.username = username;
    this.avatar = avatar && AppManager.getAbsoluteURL(avatar);
    this.isOnline = isOnline;
    this.status = status;
  }

  get statusText(): string {
    if (this.status === JOINED) return I18n.t('team_info_invite_result_teammate');
    return I18n.t(this.status === INVITED ? 'team_info_invite_result_invited' : 'team_info_join_team_btn_invite');
  }

  get statusIcon() {
    return this.status === INVITED ? Invited : null;
  }

  /** Nobody is asked who belongs to it, has been invited or has applied. */
  get invitable(): boolean {
    return this.status === INVITABLE;
  }

  onClick = () => showUserCard(this.username);

  onInviteClick = async () => {
    if (!(await AppManager.whileBusy(this.invite))) return;
    runInAction(() => {
      this.status = INVITED;
    });
  };
}
