import { MemberService } from '../../member/MemberService';
import { BaseChangeCoverScreenViewModel } from '../../ui/cover/BaseChangeCoverScreenViewModel';
import { BaseChangeFrameScreenViewModel } from '../../ui/cover/BaseChangeFrameScreenViewModel';

/** The frames around the member's own picture. The profile takes over the one that is applied. */
export class ChangeFrameViewModel extends BaseChangeFrameScreenViewModel {
  override _doQuery() {
    return MemberService.getProfileBorders();
  }

  override _doApply() {
    return MemberService.updateProfileBorder(this.selectedFrame?.id ?? '');
  }
}

/** The covers of the member's own card. */
export class ChangeCoverViewModel extends BaseChangeCoverScreenViewModel {
  override _doQuery() {
    return MemberService.getProfileCovers();
  }

  override _doApply() {
    return MemberService.updateProfileCover(this.selectedCover?.id ?? '');
  }
}
