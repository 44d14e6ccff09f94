import type { InviterRole } from '../../club/ClubApi';
import { ClubService } from '../../club/ClubService';
import { tracker } from '../../core/analytics/tracker';
import { AppManager } from '../../core/app/AppManager';
import { CONNECT_TYPE } from '../../core/constants/socialConstants';
import { PagedList } from '../../core/lists/PagedList';
import { openPage } from '../../core/navigation/openPage';
import { APP_STACK } from '../../core/navigation/routeKeys';
import { I18n } from '../../core/texts/I18n';
import { ConnectApi } from '../../member/ConnectApi';
import type { ConnectItem } from '../../member/connections/ConnectItem';
import type { ConnectRelation, ConnectType } from '../../member/connections/connectionsApi';
import { MemberService } from '../../member/MemberService';
import { Invitation } from '../../team/invite/Invitation';
import { TeamInvitee } from '../../team/records/TeamInvitee';
import { TeamService } from '../../team/TeamService';

export interface InvitedMember {
  username: string;
  nickname: string;
  memberId: number | string;
}

const { JOINED, INVITED, APPLYING } = TeamInvitee.STATUS;
const STATUS_TEXTS: Readonly<Record<string, string>> = {
  [JOINED]: 'tournament_info_btn_joined',
  [INVITED]: 'team_info_invite_result_invited',
  [APPLYING]: 'social_club_btn_applying',
};

/** A team or club of the signed-in member, into which they can ask somebody. */
export class InviteTargetItem extends Invitation {
  readonly id: number;
  readonly type: string;
  readonly name: string;
  readonly logo: string;
  readonly urlKey: string;

  /** Without a relation the server lets nobody be invited there. */
  constructor({ id, type, name, avatar, urlKey }: ConnectItem, invitee: InvitedMember, relation?: ConnectRelation) {
    super(relation?.status, async () => {
      const names = { username: MemberService.myProfile.username, target: invitee.username };
      if (type === CONNECT_TYPE.CLUB) {
        await ClubService.invite(id, invitee.nickname, relation?.role as InviterRole);
        tracker.sendClubInvitation({ clubName: name, ...names });
      } else {
        await TeamService.invite(id, invitee.memberId, relation?.role);
        tracker.sendTeamInvitation({ teamName: name, ...names });
      }
    });
    this.id = id;
    this.type = type;
    this.name = name;
    this.logo = AppManager.getAbsoluteURL(avatar) ?? '';
    this.urlKey = urlKey;
  }

  get statusText(): string {
    return I18n.t(STATUS_TEXTS[this.status ?? ''] ?? 'team_info_join_team_btn_invite');
  }

  onClick = () => {
    const page = this.type === CONNECT_TYPE.CLUB ? APP_STACK.ClubDetail : APP_STACK.TeamDetail;
    openPage(page, { urlKey: this.urlKey });
  };
}

/** The signed-in member's clubs or teams, and where the invitee stands with each. */
export const inviteTargets = (type: ConnectType, invitee: InvitedMember) =>
  new PagedList(async () => {
    const [{ clubs, teams }, relations] = await Promise.all([
      ConnectApi.getConnectList(MemberService.myProfile.username ?? ''),
      ConnectApi.getConnectRelations(invitee.username, type),
    ]);
    const relationOf = new Map(relations.map((relation) => [String(relation.avatar.id), relation]));
    const targets = type === CONNECT_TYPE.CLUB ? clubs : teams;
    return {
      rows: targets.map((target) => new InviteTargetItem(target, invitee, relationOf.get(String(target.id)))),
      pages: 1,
    };
  });
