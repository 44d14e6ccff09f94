import { BaseChangeCoverScreenViewModel, type ChangeCoverOptions } from '../../ui/cover/BaseChangeCoverScreenViewModel';
import { BaseChangeFrameScreenViewModel, type ChangeFrameOptions } from '../../ui/cover/BaseChangeFrameScreenViewModel';
import { TeamService } from '../TeamService';

type Id = string | number;

/** Lets those who run a team choose among the covers that it has earned. */
export class TeamChangeCoverViewModel extends BaseChangeCoverScreenViewModel {
  private readonly teamId: Id;

  constructor({ teamId, ...options }: ChangeCoverOptions & { teamId: Id }) {
    super(options);
    this.teamId = teamId;
  }

  override _doQuery() {
    return TeamService.getProfileCovers(this.teamId);
  }

  override _doApply() {
    return TeamService.updateProfileCover(this.teamId, this.selectedCover?.id ?? '');
  }
}

/** The same for the frames around its logo. */
export class TeamChangeFrameViewModel extends BaseChangeFrameScreenViewModel {
  private readonly teamId: Id;

  constructor({ teamId, ...options }: ChangeFrameOptions & { teamId: Id }) {
    super(options);
    this.teamId = teamId;
  }

  override _doQuery() {
    return TeamService.getProfileBorders(this.teamId);
  }

  override _doApply() {
    return TeamService.updateProfileBorder(this.teamId, this.selectedFrame?.id ?? '');
  }
}
