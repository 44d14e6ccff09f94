import type { NavigationState, Router } from '@react-navigation/native';
import * as React from 'react';
import { Platform, type ViewStyle } from 'react-native';
import { ScreenTracker } from '../analytics/ScreenTracker';
import type { ScreenSource } from './lazyScreen';
import { type NavigationAction, NavigationManager, type Navigator, type Params } from './NavigationManager';
import { type ContainerRef, NavigatorContainer, reportUnhandled } from './NavigatorContainer';
import { isRefused, type NavigatorState, toNavigatorState } from './RouteRecord';
import { HostContext, ScreenHost, type ScreenOwner } from './ScreenHost';
import { askScreen, enterScreen, leaveScreen, welcomeScreen } from './screens';
import { type StateChange, StateChanges } from './stateChanges';

export interface TabScreen {
  screen: ScreenSource;
  params?: Params;
}

export interface TabOptions {
  initialRouteName?: string;
  initialRouteParams?: Params;
  /** A tab's screen is built when it is first shown; true unless said otherwise. */
  lazy?: boolean;
  animationEnabled?: boolean;
  /** Top tabs only. */
  swipeEnabled?: boolean;
  /** The navigator draws no bar of its own without it. */
  tabBarComponent?: React.ComponentType<object>;
}

interface Props {
  screens: Readonly<Record<string, TabScreen>>;
  options?: TabOptions;
  /** Told the state after every change, and once when the first tab has been entered. */
  currentState?: (state: NavigatorState) => void;
  name?: string;
  screenProps?: unknown;
  topTab?: boolean;
  /** Takes the way back out of the tabs; by default the navigator around them does. */
  navigation?: Pick<Navigator, 'dispatch'>;
}

/** Phones take the other tabs off the screen by themselves. A browser leaves them there, to be seen through the open one. */
const HIDDEN = Platform.OS === 'web' && ({ visibility: 'hidden' } as ViewStyle);

/**
 * In a browser the library would send the keyboard away whenever the tabs change their width: also when a page with a field
 * has come over them, since they have none then.
 */
const KEYBOARD = Platform.OS === 'web' && { keyboardDismissMode: 'on-drag' };

/**
 * React Navigation 7 draws a tab anew only when its options or parameters have changed, and what it drew keeps all that it had
 * drawn before for the other tabs: with tabs that change in turn, memory grows at each switch. A style of its own each time
 * renews all of them together, so that nothing old is left. Not needed once `useDescriptors` keeps no earlier descriptors.
 */
const renewed = (style: ViewStyle | false): ViewStyle => ({ ...(style || undefined) });

type TabRouter = Router<NavigationState, NavigationAction>;

// biome-ignore lint/suspicious/noExplicitAny: the two kinds of tabs share what is used here, but not their types.
type Tabs = { Navigator: React.ComponentType<any>; Screen: React.ComponentType<any> };

// Only the kind that is shown is loaded.
function createNavigator(topTab: boolean): Tabs {
  if (topTab) {
    const { createMaterialTopTabNavigator } =
      require('@react-navigation/material-top-tabs') as typeof import('@react-navigation/material-top-tabs');
    return createMaterialTopTabNavigator() as unknown as Tabs;
  }
  const { createBottomTabNavigator } =
    require('@react-navigation/bottom-tabs') as typeof import('@react-navigation/bottom-tabs');
  return createBottomTabNavigator() as unknown as Tabs;
}

function createTabs({ screens, options, topTab = false }: Props, initialRouteName: string | undefined) {
  const { Navigator, Screen } = createNavigator(topTab);
  const routes = Object.entries(screens).map(([name, { params }]) => {
    const initialParams = name === initialRouteName ? { ...params, ...options?.initialRouteParams } : params;
    return <Screen key={name} name={name} component={ScreenHost} initialParams={initialParams ?? undefined} />;
  });
  return { Navigator, routes };
}

/** Tabs, known to `NavigationManager` by their name. A repeated tap with new parameters leaves and enters the tab again. */
export class TabNavigator extends React.Component<Props> implements Navigator, ScreenOwner {
  static contextType = HostContext;

  readonly navigator = this;
  readonly isStack = false;
  readonly screens = this.props.screens;
  private readonly initialRouteName = this.props.options?.initialRouteName ?? Object.keys(this.props.screens)[0];
  private readonly tabs = createTabs(this.props, this.initialRouteName);
  private readonly container = React.createRef<ContainerRef>();
  private readonly changes = new StateChanges();

  private known: NavigationState | undefined;
  private earlyActions: NavigationAction[] = [];
  private frame = 0;

  componentDidMount() {
    if (this.props.name) NavigationManager.register(this.props.name, this);
  }

  componentWillUnmount() {
    cancelAnimationFrame(this.frame);
  }

  getState(): NavigatorState {
    const state = this.container.current?.getRootState();
    return state ? toNavigatorState(state) : { routes: [], index: 0 };
  }

  dispatch(action: NavigationAction) {
    if (this.known) this.container.current?.dispatch(action);
    else this.earlyActions.push(action);
  }

  onScreenReady(routeKey: string) {
    // The commit that brought the screen has to end first.
    Promise.resolve().then(() => {
      if (!this.known) return;
      ScreenTracker.onTabStateChanged('', toNavigatorState(this.known));
      welcomeScreen(routeKey);
    });
  }

  private readonly router = (original: TabRouter): Partial<TabRouter> => ({
    getStateForAction: (state, action, options) => {
      const result = original.getStateForAction(state, action, options);
      if (!result) return null;
      const next = (result.stale === false ? result : original.getRehydratedState(result, options)) as NavigationState;
      if (isRefused(next)) return state;
      this.changes.note(state, next, action);
      return next;
    },
  });

  private readonly onReady = () => {
    this.known = this.container.current?.getRootState();
    this.frame = requestAnimationFrame(() => {
      if (!this.known) return;
      const state = toNavigatorState(this.known);
      enterScreen(state.routes[state.index]?.key);
      this.props.currentState?.(state);
      ScreenTracker.onTabStateForAction(state);
    });
    const actions = this.earlyActions;
    this.earlyActions = [];
    for (const action of actions) this.dispatch(action);
  };

  /** Runs when the change is drawn: a tab that is entered again reads its new parameters. */
  private readonly onStateChange = () => {
    const state = this.container.current?.getRootState();
    if (!state || !this.known || state === this.known) return;
    const steps = this.changes.between(this.known, state);
    this.known = state;
    for (const step of steps) this.follow(step);
  };

  private follow({ from, to, action, asked }: StateChange) {
    const left = from.routes[from.index];
    const shown = to.routes[to.index];
    if (asked && shown) askScreen(shown.key, asked);
    if (['NAVIGATE', 'JUMP_TO', 'GO_BACK'].includes(action) && left !== shown) {
      leaveScreen(left?.key);
      enterScreen(shown?.key);
    }
    const state = toNavigatorState(to);
    this.props.currentState?.(state);
    ScreenTracker.onTabStateChanged(action, state);
  }

  private readonly onUnhandledAction = (action: NavigationAction) => {
    const host = this.context as React.ContextType<typeof HostContext>;
    if (action.type === 'GO_BACK') (this.props.navigation ?? host?.navigator)?.dispatch({ type: 'GO_BACK' });
    else reportUnhandled(this.props.name, action);
  };

  render() {
    const { options = {}, topTab, screenProps } = this.props;
    const { lazy = true, animationEnabled = true, swipeEnabled = true, tabBarComponent: TabBar } = options;
    const { Navigator, routes } = this.tabs;
    return (
      <NavigatorContainer
        ref={this.container}
        owner={this}
        screenProps={screenProps}
        onReady={this.onReady}
        onStateChange={this.onStateChange}
        onUnhandledAction={this.onUnhandledAction}
      >
        <Navigator
          initialRouteName={this.initialRouteName}
          backBehavior="initialRoute"
          UNSTABLE_router={this.router}
          {...(topTab && KEYBOARD)}
          tabBar={(props: object) => (TabBar ? <TabBar {...props} /> : null)}
          screenOptions={({ navigation }: { navigation: { isFocused(): boolean } }) => ({
            lazy,
            ...(topTab
              ? { animationEnabled, swipeEnabled }
              : { headerShown: false, animation: animationEnabled ? 'shift' : 'none' }),
            sceneStyle: renewed(!topTab && !animationEnabled && !navigation.isFocused() && HIDDEN),
          })}
        >
          {routes}
        </Navigator>
      </NavigatorContainer>
    );
  }
}
