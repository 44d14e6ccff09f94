import { action, computed, observableRef } from 'mobx';
import { NavigationManager } from '../../core/navigation/NavigationManager';
import { APP_STACK, NAV } from '../../core/navigation/routeKeys';
import { type BasicApplicationData, hasExtraData, type MemberPick, membersOf, type TeamEntry } from './application';
import { SelectMembersViewModel } from './SelectMembersViewModel';
import { SelectTeamViewModel } from './SelectTeamViewModel';

export interface TeamDataParams {
  team: TeamEntry;
  starters: MemberPick;
  basicApplicationData: BasicApplicationData;
}

/** The team that takes part: who starts, and who may stand in. */
export class TournamentRegistrationTeamDataViewModel {
  @observableRef accessor team: TeamEntry;
  @observableRef accessor starters: MemberPick | null;
  @observableRef accessor bench: MemberPick | null = null;
  @observableRef accessor selectTeamViewModel: SelectTeamViewModel | null = null;
  @observableRef accessor selectStartersViewModel: SelectMembersViewModel | null = null;
  @observableRef accessor selectBenchViewModel: SelectMembersViewModel | null = null;
  readonly basicApplicationData: BasicApplicationData;
  readonly starterCount: number;
  readonly benchCount: number;
  readonly tournamentSerial: string | number;

  constructor({ team, starters, basicApplicationData }: TeamDataParams) {
    this.team = team;
    this.starters = starters;
    this.basicApplicationData = basicApplicationData;
    this.starterCount = basicApplicationData.starterCount;
    this.benchCount = basicApplicationData.benchCount;
    this.tournamentSerial = basicApplicationData.serial;
  }

  get name(): string {
    return this.basicApplicationData.name;
  }

  @computed get canNext(): boolean {
    return !!this.team && !!this.starters && membersOf(this.starters).length === this.starterCount;
  }

  @action onTeamClick = () => {
    this.selectTeamViewModel = new SelectTeamViewModel({ selected: this.team, onOk: this.onTeamUpdate });
  };

  @action onStartersClick = () => {
    this.selectStartersViewModel = new SelectMembersViewModel({
      team: this.team,
      tournamentSerial: this.tournamentSerial,
      count: this.starterCount,
      selected: this.starters,
      filtered: this.bench,
      onOk: this.onStartersUpdate,
    });
  };

  @action onBenchClick = () => {
    this.selectBenchViewModel = new SelectMembersViewModel({
      team: this.team,
      tournamentSerial: this.tournamentSerial,
      count: this.benchCount,
      optional: true,
      selected: this.bench,
      filtered: this.starters,
      onOk: this.onBenchUpdate,
    });
  };

  /** Another team has other members. */
  @action onTeamUpdate = (team: TeamEntry) => {
    this.selectTeamViewModel = null;
    if (String(team.id) === String(this.team.id)) return;
    this.team = team;
    this.starters = null;
    this.bench = null;
  };

  @action onStartersUpdate = (starters: MemberPick) => {
    this.selectStartersViewModel = null;
    this.starters = starters;
  };

  @action onBenchUpdate = (bench: MemberPick) => {
    this.selectBenchViewModel = null;
    this.bench = bench;
  };

  @action onCancelSelectTeam = () => {
    this.selectTeamViewModel = null;
  };

  @action onCancelSelect = () => {
    this.selectStartersViewModel = null;
    this.selectBenchViewModel = null;
  };

  onDiscard = () => NavigationManager.goBack();

  onNext = () => {
    const { basicApplicationData, team, starters, bench } = this;
    const next = hasExtraData(basicApplicationData)
      ? APP_STACK.TournamentRegistrationExtraData
      : APP_STACK.TournamentRegistrationConfirmation;
    NavigationManager.push(NAV.AppStack, next, { basicApplicationData, team, starters, bench });
  };
}
