import { actionBound, observable } from 'mobx';
import type { ScreenComponentProps, ScreenOptions } from './BaseScreen';
import { NavigationManager } from './NavigationManager';
import { Page } from './Page';
import type { NavigatorState, RouteRecord } from './RouteRecord';
import { STACK_TAB_MAP } from './routeKeys';

export interface TabsParams {
  /** The tab that is shown first, and its parameters. */
  initTab?: string;
  initParams?: object;
}

/**
 * The base of pages that hold tabs, whose names stand in `STACK_TAB_MAP`. It knows the open tab, and enters and leaves it
 * together with the page:
 *
 * ```tsx
 * <TabNavigator {...this.tabNavigator} topTab screens={screens} />
 * <TopTabHeader title={title} tabs={tabs} active={this.currentTab} onTabClick={this.showTab} onBackClick={this.goBack} />
 * ```
 */
export class TabsPage<
  ScreenParams extends TabsParams = TabsParams,
  ScreenProps = unknown,
  Props extends ScreenComponentProps = ScreenComponentProps & { children?: never },
> extends Page<ScreenParams, ScreenProps, Props> {
  @observable accessor currentTab: string;
  curScreen: RouteRecord | null = null;
  /** The tabs enter the one they open by themselves. */
  firstEnter = true;
  private readonly tabsName = STACK_TAB_MAP[this.routeName]?.name ?? '';

  /** What the page's `TabNavigator` is given, besides its screens. */
  protected readonly tabNavigator;

  constructor(props: Props, firstTab: string, options?: ScreenOptions) {
    super(props, options);
    this.currentTab = this.params.initTab ?? firstTab;
    this.tabNavigator = {
      name: this.tabsName,
      options: {
        initialRouteName: this.currentTab,
        initialRouteParams: this.params.initParams,
        animationEnabled: false,
        swipeEnabled: false,
      },
      currentState: this._currentState,
    };
  }

  @actionBound _currentState({ routes, index }: NavigatorState) {
    this.curScreen = routes[index] ?? null;
    if (this.curScreen) this.currentTab = this.curScreen.routeName;
  }

  onScreenEnter() {
    super.onScreenEnter();
    if (!this.firstEnter) this.curScreen?.onScreenEnter?.();
    this.firstEnter = false;
  }

  onScreenLeave() {
    super.onScreenLeave();
    this.curScreen?.onScreenLeave?.();
  }

  /** For pages that observe the app's state: the open tab is entered and left with it. */
  onForeground() {
    if (this.isScreenActive) this.curScreen?.onScreenEnter?.();
  }

  onBackground() {
    if (this.isScreenActive) this.curScreen?.onScreenLeave?.();
  }

  /** The tabs report themselves. */
  protected reportEnter() {}

  /** Asked for again, perhaps with another tab. */
  onNewParams({ initTab, initParams }: Partial<TabsParams>) {
    if (!initTab) return;
    // The tabs enter the one they switch to by themselves, also when this page is only just coming back. One that stands on a
    // tab itself is entered each time that it is asked for.
    this.firstEnter = this.props.navigation.isNavigating ?? true;
    NavigationManager.navigate(this.tabsName, initTab, { scrollToTop: null, ...initParams });
  }

  /** A tap on the open tab takes its list to the top. */
  @actionBound showTab(tab: string) {
    const scrollToTop = tab === this.currentTab ? Date.now() : null;
    this.currentTab = tab;
    NavigationManager.navigate(this.tabsName, tab, { scrollToTop });
  }
}
