import { AppManager } from '../../core/app/AppManager';
import { PAGE_SIZE, TARGET_TYPE, WALL_NAME, WALL_TYPE } from '../../core/constants/socialConstants';
import { NavigationManager } from '../../core/navigation/NavigationManager';
import { openPage } from '../../core/navigation/openPage';
import { APP_STACK, NAV } from '../../core/navigation/routeKeys';
import { MemberService } from '../../member/MemberService';
import { NewPostViewModel } from '../../wall/editor/NewPostViewModel';
import type { StoryModel } from '../../wall/records/StoryModel';
import { WallService } from '../../wall/WallService';
import { WallViewModel } from '../../wall/WallViewModel';
import { TeamPostSearchViewModel } from './TeamPostSearchViewModel';

interface TeamWallOptions {
  teamId: string | number;
  /** The member leads the team, or helps to. */
  isViewerManager: boolean;
}

/** What the members of a team write to each other. */
export class TeamWallViewModel extends WallViewModel {
  private readonly teamId: string | number;

  constructor({ teamId, isViewerManager }: TeamWallOptions) {
    super({ name: WALL_NAME.Team, isViewerManager, analyzePrefix: 'capsule' });
    this.teamId = teamId;
  }

  protected override queryStories(page: number) {
    return WallService.queryWall(this.teamId, WALL_TYPE.Team, null, PAGE_SIZE.TEAM_WALL_LIST, page);
  }

  protected override shows(wallType: string, { targetId }: StoryModel) {
    return wallType === WALL_TYPE.Team && String(targetId) === String(this.teamId);
  }

  moreInfoAnalyzePrefix() {
    return this.analyzePrefix;
  }

  addPost = () => {
    const { avatar, nickname: name } = MemberService.myProfile;
    const header = { avatar: AppManager.addressOf(avatar), name };
    const viewModel = new NewPostViewModel(WALL_TYPE.Team, TARGET_TYPE.Team, this.teamId, null, header);
    openPage(APP_STACK.NewPost, { viewModel });
  };

  search = () => {
    const viewModel = new TeamPostSearchViewModel({ teamId: this.teamId });
    NavigationManager.push(NAV.AppStack, APP_STACK.Search, { viewModel });
  };
}
