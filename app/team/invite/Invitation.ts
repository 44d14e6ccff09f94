import { observable, runInAction } from 'mobx';
import { AppManager } from '../../core/app/AppManager';
import { TeamInvitee } from '../records/TeamInvitee';

const { INVITED, INVITABLE } = TeamInvitee.STATUS;

/** Where somebody stands with a team or club that can invite them, and the invitation itself. */
export class Invitation {
  /** One of `TeamInvitee.STATUS`, or what a newer server says. */
  @observable accessor status: string | null | undefined;

  /** `invite` sends it. */
  constructor(
    status: string | null | undefined,
    private readonly invite: () => Promise<unknown>,
  ) {
    this.status = status;
  }

  /** Nobody is asked who belongs to it, has been invited or has applied. */
  get invitable(): boolean {
    return this.status === INVITABLE;
  }

  onInviteClick = async () => {
    if (!(await AppManager.whileBusy(this.invite))) return;
    runInAction(() => {
      this.status = INVITED;
    });
  };
}
