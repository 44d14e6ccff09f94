import { ScreenTracker } from '../../core/analytics/ScreenTracker';
import { NavigationManager } from '../../core/navigation/NavigationManager';
import type { APP_STACK } from '../../core/navigation/routeKeys';
import { BirthdayViewModel } from '../form/BirthdayViewModel';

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
export class SetBirthViewModel extends BirthdayViewModel {
  private readonly update: SetBirthParams['update'];

  constructor({ birthday, update }: SetBirthParams) {
    super(birthday);
    this.update = update;
  }

  onSave = () => {
    ScreenTracker.send('signupBirthdaySelected');
    this.update(this.digits);
    NavigationManager.goBack();
  };
}
