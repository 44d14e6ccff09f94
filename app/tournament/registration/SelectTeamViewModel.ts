import { action, observable, observableRef, runInAction } from 'mobx';
import { AppManager } from '../../core/app/AppManager';
import { MemberService } from '../../member/MemberService';
import type { TeamEntry } from './application';

interface SelectTeamOptions {
  onOk?: (team: TeamEntry) => void;
  selected?: TeamEntry | null;
  optional?: boolean;
}

/** One of the member's teams is chosen. Made anew for each opening. */
export class SelectTeamViewModel {
  @observableRef accessor teams: readonly TeamEntry[] = [];
  @observable accessor loading = false;
  @observableRef accessor selected: TeamEntry | null;
  readonly optional: boolean;
  private readonly onOk: SelectTeamOptions['onOk'];

  constructor({ onOk, selected, optional = false }: SelectTeamOptions = {}) {
    this.onOk = onOk;
    this.selected = selected ? { ...selected } : null;
    this.optional = optional;
  }

  get isOkDisabled() {
    return !this.optional && !this.selected;
  }

  onDidMount = () => this._query();

  keyExtractor = ({ id }: TeamEntry) => String(id);

  @action onTeamClick = (team: TeamEntry) => {
    this.selected = team;
  };

  onOkClick = () => {
    if (this.selected) this.onOk?.(this.selected);
  };

  @action _query = async () => {
    if (this.loading) return;
    this.loading = true;
    const { memberID = 0 } = MemberService.myProfile;
    const { connections } = await MemberService.queryTeamConnections(memberID, -1, 1);
    runInAction(() => {
      this.loading = false;
      this.teams = connections
        .filter(({ isEnabled }) => isEnabled)
        .map(({ id, name, logo }) => ({ id, name, avatar: logo && AppManager.getAbsoluteURL(logo) }));
    });
  };
}
