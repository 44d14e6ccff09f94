import { ScreenTracker } from '../analytics/ScreenTracker';
import { BaseScreen, type ScreenComponentProps } from './BaseScreen';

/** The base of ordinary pages: the back button closes them, and each enter is reported. */
export class Page<
  ScreenParams extends object = object,
  ScreenProps = unknown,
  Props extends ScreenComponentProps = ScreenComponentProps & { children?: never },
> extends BaseScreen<ScreenParams, ScreenProps, Props> {
  onBackPressed = (): boolean => {
    this.goBack();
    return true;
  };

  onScreenEnter() {
    super.onScreenEnter();
    this.reportEnter();
  }

  /** Tells analytics that the page is seen. One that has no word in the paths isn't told of. */
  protected reportEnter() {
    if (this.analyze()) ScreenTracker.send();
  }
}
