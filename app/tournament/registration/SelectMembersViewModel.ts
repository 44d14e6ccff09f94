import { action, computed, observableRef } from 'mobx';
import { AppManager } from '../../core/app/AppManager';
import { Reading } from '../../core/lists/Reading';
import { TournamentApi } from '../TournamentApi';
import { type MemberEntry, type MemberPick, membersOf, type TeamEntry } from './application';

interface SelectMembersOptions {
  team: TeamEntry;
  tournamentSerial: string | number;
  /** So many can be picked, and have to be unless it is `optional`. */
  count: number;
  onOk?: (pick: MemberPick) => void;
  selected?: MemberPick | null;
  optional?: boolean;
  /** Who isn't offered: they were picked elsewhere. */
  filtered?: MemberPick | null;
}

/** Members of a team are picked. Made anew for each opening. */
export class SelectMembersViewModel {
  private readonly candidates = new Reading<readonly MemberEntry[]>([], async () => {
    const { tournamentSerial, team, filtered } = this.options;
    const status = await TournamentApi.queryTeamMemberStatus(tournamentSerial, team.id);
    return status
      .filter(({ id }) => !filtered?.[id])
      .map(({ id, avatar, nickname, inGameId }) => ({
        id,
        avatar: AppManager.addressOf(avatar),
        name: nickname,
        nickname: inGameId,
      }));
  });
  @observableRef accessor selected: MemberPick;
  readonly count: number;
  readonly optional: boolean;
  private readonly options: SelectMembersOptions;

  constructor(options: SelectMembersOptions) {
    this.options = options;
    this.count = options.count;
    this.optional = options.optional ?? false;
    this.selected = { ...options.selected };
  }

  get members(): readonly MemberEntry[] {
    return this.candidates.value;
  }

  get loading(): boolean {
    return this.candidates.isLoading;
  }

  @computed get selectedCount() {
    return membersOf(this.selected).length;
  }

  get isOkDisabled() {
    return !this.optional && this.selectedCount !== this.count;
  }

  onDidMount = () => this.candidates.read();

  keyExtractor = ({ id }: MemberEntry) => String(id);

  @action onMemberClick = (member: MemberEntry) => {
    const { [String(member.id)]: picked, ...others } = this.selected;
    if (picked) this.selected = others;
    else if (this.selectedCount < this.count) this.selected = { ...this.selected, [member.id]: member };
  };

  onOkClick = () => this.options.onOk?.(this.selected);
}
