import type { ScreenComponentProps } from './BaseScreen';
import { Page } from './Page';

export interface TabParams {
  /** When the open tab was tapped once more, in milliseconds. */
  scrollToTop?: number | null;
}

const TAP_AGAIN_MS = 500;

/** The base of pages that stand on a tab: the back button is left to the page around the tabs, or to the phone. */
export class TabPage<
  ScreenParams extends object = object,
  ScreenProps = unknown,
  Props extends ScreenComponentProps = ScreenComponentProps & { children?: never },
> extends Page<ScreenParams & TabParams, ScreenProps, Props> {
  onBackPressed = (): boolean => false;
  /** The last tap on the open tab that an enter came of. The parameters keep it, also when a page above is closed later. */
  private lastTap?: number | null;

  /** True in the enter that comes of a tap on the open tab: its list then goes to the top. A late one would only surprise. */
  protected get isTappedAgain(): boolean {
    const { scrollToTop } = this.params;
    return scrollToTop != null && Date.now() - scrollToTop < TAP_AGAIN_MS;
  }

  protected reportEnter() {
    const { scrollToTop } = this.params;
    // Whoever taps the open tab sees nothing new, however late a busy phone gets to it.
    if (scrollToTop == null || scrollToTop === this.lastTap) super.reportEnter();
    this.lastTap = scrollToTop;
  }
}
