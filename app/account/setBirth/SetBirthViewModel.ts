import { action, observable, observableRef } from 'mobx';
import { ScreenTracker } from '../../core/analytics/ScreenTracker';
import { NavigationManager } from '../../core/navigation/NavigationManager';
import { APP_STACK } from '../../core/navigation/routeKeys';
import { date2YYYYMMDD } from '../../core/utils/dates';

export interface SetBirthParams {
  /** The date chosen before, as YYYYMMDD. */
  birthday?: string | null;
  /** Gets the date as YYYYMMDD. */
  update: (birthday: string) => void;
}

declare module '../../core/navigation/RouteParams' {
  interface RouteParams {
    [APP_STACK.SetBirth]: SetBirthParams;
  }
}

/** The birthday step of a sign-up. It saves nothing itself. */
export class SetBirthViewModel {
  @observableRef accessor birth: Date;
  /** The picker has to begin somewhere, but nobody who signs up was born today. */
  @observable accessor isPicked: boolean;
  private readonly update: SetBirthParams['update'];

  constructor({ birthday, update }: SetBirthParams) {
    this.birth = birthday ? fromDigits(birthday) : new Date();
    this.isPicked = Boolean(birthday);
    this.update = update;
  }

  @action onDateChanged = (date: Date) => {
    this.birth = date;
    this.isPicked = true;
  };

  onSave = () => {
    ScreenTracker.send('signupBirthdaySelected');
    this.update(date2YYYYMMDD(this.birth));
    NavigationManager.goBack();
  };
}

const fromDigits = (date: string) =>
  new Date(Number(date.slice(0, 4)), Number(date.slice(4, 6)) - 1, Number(date.slice(6)));
