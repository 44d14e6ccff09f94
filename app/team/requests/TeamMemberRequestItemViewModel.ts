import { AppManager } from '../../core/app/AppManager';
import { NavigationManager } from '../../core/navigation/NavigationManager';
import { APP_STACK, NAV } from '../../core/navigation/routeKeys';
import { outlastDoubleTap } from '../../core/utils/async';
import { gameFacts } from '../members/gameFacts';
import type { MemberGameData } from '../records/MemberGameData';
import type { TeamApplicant } from '../records/TeamApplicant';
import { TeamService } from '../TeamService';
import type { GameTagNames } from './gameTagNames';

type Id = string | number;

/** The list that the request stands in. */
export interface MemberRequestParent {
  getRankAndPositionMaps(): Promise<GameTagNames>;
  /** The request was answered. */
  onMemberRequestUpdated?(request: TeamMemberRequestItemViewModel): unknown;
  /** Nobody knows whether it still stands: it may have been withdrawn, or answered without a word from the server. */
  onMemberRequestFailed?(): unknown;
}

/** Somebody who asks to join the team, with the two answers. */
export class TeamMemberRequestItemViewModel {
  readonly id: Id;
  readonly name: string;
  readonly avatar: string | null;
  readonly level?: number;
  readonly about?: string | null;
  readonly isOnline?: boolean;
  readonly gameData: MemberGameData | null;
  readonly inGameId?: string | null;
  readonly isVerified?: boolean;
  readonly rankIcon: string | null;
  readonly icons: readonly string[];
  readonly joinRequestId: Id;

  constructor(
    applicant: TeamApplicant,
    private readonly parent: MemberRequestParent,
  ) {
    this.id = applicant.id;
    this.name = applicant.nickname;
    this.avatar = AppManager.addressOf(applicant.avatar);
    this.level = applicant.level;
    this.about = applicant.about;
    this.isOnline = applicant.isOnline;
    this.gameData = applicant.gameData;
    const { inGameId, isVerified, rankIcon, icons } = gameFacts(applicant.gameData);
    this.inGameId = inGameId;
    this.isVerified = isVerified;
    this.rankIcon = rankIcon;
    this.icons = icons;
    this.joinRequestId = applicant.joinRequestId;
  }

  onClick = async () => {
    try {
      const names = await this.parent.getRankAndPositionMaps();
      NavigationManager.push(NAV.AppStack, APP_STACK.TeamMemberRequestDetail, { applicant: this, ...names });
    } catch (error) {
      AppManager.showError(error);
    }
  };

  onAcceptClick = () => this.answer(TeamService.approveApplicant);
  onDeclineClick = () => this.answer(TeamService.rejectApplicant);

  private async answer(request: (joinRequestId: Id) => Promise<unknown>) {
    const isDone = await AppManager.whileBusy(() => outlastDoubleTap(request(this.joinRequestId)));
    // Not awaited: the card of the request has to close before another page can come in front of it.
    if (isDone) this.parent.onMemberRequestUpdated?.(this);
    else this.parent.onMemberRequestFailed?.();
  }
}
