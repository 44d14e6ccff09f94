import { AppManager } from '../../core/app/AppManager';
import { NavigationManager } from '../../core/navigation/NavigationManager';
import { Once } from '../../core/requests/Once';
import { type ParticipantAnswers, TournamentApi } from '../TournamentApi';
import { type BasicApplicationData, type MemberEntry, membersOf, type TeamApplication } from './application';

export type ConfirmationParams = TeamApplication & {
  basicApplicationData: BasicApplicationData;
  joinCode?: string;
  answers?: readonly ParticipantAnswers[];
};

/** All that was chosen, before it is sent. */
export class TournamentRegistrationConfirmationViewModel {
  /** Whoever wants to change something leaves this page, so all tries are for the same. */
  private readonly registration = new Once(() => this.application.name);

  constructor(private readonly params: ConfirmationParams) {}

  get application(): BasicApplicationData {
    return this.params.basicApplicationData;
  }

  get team() {
    return this.params.team;
  }

  /** The starters, then whoever may stand in. */
  get lineup(): MemberEntry[] {
    const { starters, bench } = this.params;
    return starters ? [...membersOf(starters), ...membersOf(bench)] : [];
  }

  /** How many steps lie between the summary and whoever opened the registration. */
  private get stepCount(): number {
    const { joinCode, answers } = this.params;
    const hadExtraStep = !!joinCode || !!answers?.length;
    return (this.team ? 3 : 2) + (hadExtraStep ? 1 : 0);
  }

  onNext = async () => {
    const { serial } = this.application;
    const find = () => TournamentApi.findRegistration(serial);
    const isDone = await AppManager.whileBusy(() => this.registration.run(this.send, find));
    if (isDone) NavigationManager.pop(this.stepCount);
  };

  private send = (): Promise<void> => {
    const { team, starters, bench, joinCode, answers } = this.params;
    const { serial } = this.application;
    if (!team) return TournamentApi.join1v1(serial, joinCode, answers);
    const ids = (pick: typeof starters) => membersOf(pick).map(({ id }) => id);
    return TournamentApi.joinTvT(serial, team.id, ids(starters), bench ? ids(bench) : null, joinCode, answers);
  };
}
