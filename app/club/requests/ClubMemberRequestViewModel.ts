import { AppManager } from '../../core/app/AppManager';
import { showUserCard } from '../../core/navigation/commonPages';
import { NavigationManager } from '../../core/navigation/NavigationManager';
import { NAV } from '../../core/navigation/routeKeys';
import { outlastDoubleTap } from '../../core/utils/async';
import { ClubService } from '../ClubService';
import type { ClubApplicant } from '../records/ClubApplicant';

/** Somebody who wants to join a club. An answer changes no row by itself: the lists hear of it by event. */
export class ClubMemberRequestViewModel {
  readonly id: number;
  readonly name: string;
  readonly username: string;
  readonly avatar: string | null;
  readonly isOnline: boolean;
  readonly joinRequestId: number;

  /** `readAnew`: after a failure the list may no longer be as it says, since the answer may have got lost alone. */
  constructor(
    { id, nickname, username, avatar, isOnline, joinRequestId }: ClubApplicant,
    private readonly readAnew: () => unknown,
  ) {
    this.id = id;
    this.name = nickname;
    this.username = username;
    this.avatar = AppManager.addressOf(avatar);
    this.isOnline = isOnline;
    this.joinRequestId = joinRequestId;
  }

  /** The player card, which has both answers and closes with either. */
  onClick = () =>
    showUserCard(this.username, null, {
      footer: { onLeft: () => this._decline(closeCard), onRight: () => this._accept(closeCard) },
    });

  onAcceptClick = () => this._accept();
  onDeclineClick = () => this._decline();

  _accept = (next?: () => unknown) => this.answer(ClubService.acceptJoinRequest, next);
  _decline = (next?: () => unknown) => this.answer(ClubService.declineJoinRequest, next);

  private async answer(send: (joinRequestId: number) => Promise<unknown>, next?: () => unknown) {
    if (await AppManager.whileBusy(() => outlastDoubleTap(send(this.joinRequestId)))) await next?.();
    else this.readAnew();
  }
}

async function closeCard() {
  await NavigationManager.whenSettled(NAV.AppStack);
  NavigationManager.goBack();
}
