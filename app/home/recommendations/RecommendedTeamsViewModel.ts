import { action, computed, observable, runInAction } from 'mobx';
import { AppManager } from '../../core/app/AppManager';
import { ListItemType } from '../../core/constants/socialConstants';
import { GameRegistry } from '../../core/games/GameRegistry';
import { NavigationManager } from '../../core/navigation/NavigationManager';
import { openPage } from '../../core/navigation/openPage';
import { APP_STACK, EXPLORE_MORE_TAB, NAV } from '../../core/navigation/routeKeys';
import { GlobalStore } from '../../core/stores/GlobalStore';
import type { RecommendedTeam } from '../../team/records/RecommendedTeam';
import { TeamService } from '../../team/TeamService';
import { RecommendationBlock, showInExplore } from './RecommendationBlock';

export class RecommendedTeamItemViewModel {
  readonly id: number;
  readonly urlKey: string;
  readonly name: string;
  readonly avatar: string | null;
  readonly banner: string | null;
  readonly gameIcon: string | null;
  readonly gameName: string;
  readonly isBan: boolean;
  readonly isMember: boolean;
  @observable accessor isApplying: boolean;

  constructor({ id, urlKey, name, logo, cover, gameCode, isEnabled, teamRole }: RecommendedTeam) {
    this.id = id;
    this.urlKey = urlKey;
    this.name = name;
    this.avatar = AppManager.addressOf(logo);
    this.banner = AppManager.addressOf(cover);
    this.gameIcon = AppManager.addressOf(GameRegistry.getGameIcon(gameCode));
    this.gameName = GameRegistry.getGameName(gameCode) ?? '';
    this.isBan = isEnabled === false;
    this.isMember = teamRole.isMember ?? false;
    this.isApplying = teamRole.isRequest ?? false;
  }

  @computed get button() {
    if (this.isMember) return { isBorder: true, text: 'social_team_btn_visit', onClick: this.onClick };
    if (this.isApplying) return { isBorder: true, text: 'social_team_btn_pending', onClick: this.onClick };
    return { isBorder: false, text: 'team_info_join_team_btn_apply', onClick: this._onApply };
  }

  onClick = () => openPage(APP_STACK.TeamDetail, { urlKey: this.urlKey });

  _onApply = () => {
    const onActivityResult = (applied: boolean) => {
      if (applied) this.setApplying(true);
    };
    NavigationManager.push(NAV.AppStack, APP_STACK.TeamApply, { urlKey: this.urlKey, onActivityResult });
  };

  @action setApplying(isApplying: boolean) {
    this.isApplying = isApplying;
  }
}

export class RecommendedTeamsViewModel extends RecommendationBlock<RecommendedTeamItemViewModel> {
  readonly type = ListItemType.RecommendedTeams;
  readonly title = 'home_recommend_team';

  constructor() {
    super('RecommendedTeams-');
  }

  protected async readEntries() {
    const teams = await TeamService.queryRecommendedTeams();
    return teams
      .filter(({ id }) => !GlobalStore.teamBlockList.has(String(id)))
      .map((team) => new RecommendedTeamItemViewModel(team));
  }

  moreClick = () => showInExplore(EXPLORE_MORE_TAB.Team);

  /** Somebody applied or changed their mind on another page. */
  onApplyStatusUpdated = (teamId: number | string, isRequest: boolean) =>
    runInAction(() => this.list.find(({ id }) => String(id) === String(teamId))?.setApplying(isRequest));
}
