import Invited from '@phosphor-icons/core/assets/regular/check.svg';
import { AppManager } from '../../core/app/AppManager';
import { showUserCard } from '../../core/navigation/commonPages';
import type { ImageInfo } from '../../core/records/ImageInfo';
import { I18n } from '../../core/texts/I18n';
import { TeamInvitee } from '../records/TeamInvitee';
import { Invitation } from './Invitation';

const { JOINED, INVITED } = TeamInvitee.STATUS;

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
export class InviteeViewModel extends Invitation {
  readonly id: string | number;
  readonly name: string;
  readonly username: string;
  readonly avatar: string | null;
  readonly isOnline?: boolean;

  /** `invite` sends the invitation. */
  constructor({ id, nickname, username, avatar, isOnline, status }: Invitee, invite: () => Promise<unknown>) {
    super(status, invite);
    this.id = id;
    this.name = nickname;
    this.username = username;
    this.avatar = AppManager.addressOf(avatar);
    this.isOnline = isOnline;
  }

  get statusText(): string {
    if (this.status === JOINED) return I18n.t('team_info_invite_result_teammate');
    return I18n.t(this.status === INVITED ? 'team_info_invite_result_invited' : 'team_info_join_team_btn_invite');
  }

  get statusIcon() {
    return this.status === INVITED ? Invited : null;
  }

  onClick = () => showUserCard(this.username);
}
