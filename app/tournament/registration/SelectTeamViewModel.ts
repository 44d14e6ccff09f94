import { action, observableRef } from 'mobx';
import { AppManager } from '../../core/app/AppManager';
import { Reading } from '../../core/lists/Reading';
import { MemberService } from '../../member/MemberService';
import type { TeamEntry } from './application';

interface SelectTeamOptions {
  onOk?: (team: TeamEntry) => void;
  selected?: TeamEntry | null;
  optional?: boolean;
}

/** One of the member's teams is chosen. Made anew for each opening. */
export class SelectTeamViewModel {
  private readonly connections = new Reading<readonly TeamEntry[]>([], async () => {
    const { memberID = 0 } = MemberService.myProfile;
    const { connections } = await MemberService.queryTeamConnections(memberID, -1, 1);
    return connections
      .filter(({ isEnabled }) => isEnabled)
      .map(({ id, name, logo }) => ({ id, name, avatar: AppManager.addressOf(logo) }));
  });
  @observableRef accessor selected: TeamEntry | null;
  readonly optional: boolean;
  private readonly onOk: SelectTeamOptions['onOk'];

  constructor({ onOk, selected, optional = false }: SelectTeamOptions = {}) {
    this.onOk = onOk;
    this.selected = selected ? { ...selected } : null;
    this.optional = optional;
  }

  get teams(): readonly TeamEntry[] {
    return this.connections.value;
  }

  get loading(): boolean {
    return this.connections.isLoading;
  }

  get isOkDisabled() {
    return !this.optional && !this.selected;
  }

  onDidMount = () => this.connections.read();

  keyExtractor = ({ id }: TeamEntry) => String(id);

  @action onTeamClick = (team: TeamEntry) => {
    this.selected = team;
  };

  onOkClick = () => {
    if (this.selected) this.onOk?.(this.selected);
  };
}
