import { action, computed, observable, observableRef } from 'mobx';
import { AppManager } from '../../core/app/AppManager';
import { AppService } from '../../core/app/AppService';
import { Reading } from '../../core/lists/Reading';
import { NavigationManager } from '../../core/navigation/NavigationManager';
import { APP_STACK, NAV } from '../../core/navigation/routeKeys';
import { writeDate } from '../../core/utils/dates';
import { MemberService } from '../../member/MemberService';
import { TournamentApi } from '../TournamentApi';
import type { TournamentDetail } from '../TournamentDetail';
import { regionText, Type, ticketText, typeOf } from '../tournamentFacts';
import {
  type BasicApplicationData,
  hasExtraData,
  type MemberEntry,
  type MemberPick,
  type TeamEntry,
} from './application';
import { SelectMembersViewModel } from './SelectMembersViewModel';
import { SelectTeamViewModel } from './SelectTeamViewModel';

const UNKNOWN = '--';

/** The first step: who applies for what. A team is picked here, too. */
export class TournamentRegistrationOverviewViewModel {
  @observable accessor agree = false;
  @observableRef accessor selectTeamViewModel: SelectTeamViewModel | null = null;
  @observableRef accessor selectStartersViewModel: SelectMembersViewModel | null = null;
  private readonly detail = new Reading<TournamentDetail | null>(null, () => TournamentApi.queryInfo(this._serial));
  readonly applier = me();
  private readonly _serial: string | number;
  private _initial = true;

  /** `leave` closes the page if the member still looks at it. */
  constructor(
    { serial }: { serial: string | number },
    private readonly leave: () => void,
  ) {
    this._serial = serial;
  }

  onEnter = () => {
    if (!this._initial) return;
    this._initial = false;
    return this._queryTournament();
  };

  _queryTournament = async () => {
    if (!(await AppManager.whileBusy(this.detail.readOrFail))) this.leave();
  };

  private get _tournament(): TournamentDetail | null {
    return this.detail.value;
  }

  get name(): string {
    return this._tournament?.name ?? '';
  }

  @computed get format(): BasicApplicationData['format'] {
    if (!this._tournament) return { area: UNKNOWN, category: UNKNOWN, date: UNKNOWN };
    const { regions, format, eventStartAt } = this._tournament;
    return {
      area: regionText(regions),
      category: typeOf(format) === Type.Individual ? 'Solo' : 'Team',
      date: writeDate(eventStartAt) || UNKNOWN,
    };
  }

  get ticket(): string {
    return ticketText(this._tournament?.ticketType) ?? UNKNOWN;
  }

  /** Null before the tournament is loaded. */
  get basicApplicationData(): BasicApplicationData | null {
    if (!this._tournament) return null;
    const { isJoinCode = false, requestTitles, starterCount, benchCount } = this._tournament;
    return {
      format: this.format,
      applier: this.applier,
      ticket: this.ticket,
      name: this.name,
      isJoinCode,
      requestTitles,
      serial: this._serial,
      starterCount: starterCount ?? 0,
      benchCount: benchCount ?? 0,
    };
  }

  @action onToggleAgree = () => {
    this.agree = !this.agree;
  };

  onPrivacyPolicyClick = () => AppService.showPublicPrivacy();
  onTermOfUseClick = () => AppService.showTermOfUse();

  @action onNext = () => {
    const { _tournament, basicApplicationData } = this;
    if (!_tournament || !basicApplicationData) return;
    if (typeOf(_tournament.format) === Type.Team) {
      this.selectTeamViewModel = new SelectTeamViewModel({ onOk: this.selectStarters });
      return;
    }
    const next = hasExtraData(basicApplicationData)
      ? APP_STACK.TournamentRegistrationExtraData
      : APP_STACK.TournamentRegistrationConfirmation;
    NavigationManager.push(NAV.AppStack, next, { basicApplicationData });
  };

  @action selectStarters = (team: TeamEntry) => {
    this.selectTeamViewModel = null;
    const application = this.basicApplicationData;
    if (!application) return;
    this.selectStartersViewModel = new SelectMembersViewModel({
      team,
      count: application.starterCount,
      tournamentSerial: application.serial,
      onOk: (starters) => this._goTeamDataScreen(application, team, starters),
    });
  };

  @action _goTeamDataScreen = (basicApplicationData: BasicApplicationData, team: TeamEntry, starters: MemberPick) => {
    this.selectStartersViewModel = null;
    const params = { team, starters, basicApplicationData };
    NavigationManager.push(NAV.AppStack, APP_STACK.TournamentRegistrationTeamData, params);
  };

  @action onCancelSelectTeam = () => {
    this.selectTeamViewModel = null;
  };

  @action onCancelSelectStarters = () => {
    this.selectStartersViewModel = null;
  };
}

function me(): MemberEntry {
  const { memberID = 0, username = '', nickname, avatar } = MemberService.myProfile;
  return { id: memberID, name: username, nickname, avatar: AppManager.addressOf(avatar) };
}
