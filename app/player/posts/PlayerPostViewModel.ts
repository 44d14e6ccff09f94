import { INITIAL_PAGE_NO, PAGE_SIZE, WALL_NAME, WALL_TYPE } from '../../core/constants/socialConstants';
import { WallService } from '../../wall/WallService';
import { WallViewModel } from '../../wall/WallViewModel';

/** What one member has posted. */
export class PlayerPostViewModel extends WallViewModel {
  constructor(private readonly memberId: number | string) {
    super({ name: WALL_NAME.Personal });
  }

  protected override queryStories(page: number = INITIAL_PAGE_NO) {
    return WallService.queryWall(this.memberId, WALL_TYPE.MemberPost, null, PAGE_SIZE.CONNECT_WALL_LIST, page);
  }
}
