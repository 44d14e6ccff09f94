import type { ParamsArgument, ParamsOf } from './RouteParams';
import type { NavigatorState, RouteRecord } from './RouteRecord';
import { NAV } from './routeKeys';

export type Params = object | null;

/** A navigation action. `resetAction` makes the one that callers build by themselves. */
export interface NavigationAction {
  type: string;
  payload?: object;
  source?: string;
  target?: string;
}

/** What a mounted navigator offers under its name. */
export interface Navigator {
  getState(): NavigatorState;
  dispatch(action: NavigationAction): void;
  /** True while a screen is on its way in or out. */
  readonly isNavigating?: boolean;
  /** Resolves when no screen moves any more; tabs change at once and don't have it. */
  whenSettled?(): Promise<void>;
}

const navigators = new Map<string, Navigator>();

function getRegistered(name: string): Navigator {
  const navigator = navigators.get(name);
  if (!navigator) throw new Error(`Naviagtor '${name}' not found.`);
  return navigator;
}

/** A reset of a stack to these routes, the last one on top. */
export function resetAction<const Routes extends readonly string[]>(
  routes: readonly [...{ [I in keyof Routes]: { routeName: Routes[I]; params?: ParamsOf<Routes[I]> | null } }],
): NavigationAction {
  return {
    type: 'RESET',
    payload: {
      index: routes.length - 1,
      routes: routes.map(({ routeName, params }) => ({ name: routeName, params: params ?? undefined })),
    },
  };
}

/** Sends any code's moves between screens to a navigator, by the navigator's name. */
export const NavigationManager = {
  getNavigator(name: string): Navigator | undefined {
    return navigators.get(name);
  },

  getState(name: string): NavigatorState {
    return getRegistered(name).getState();
  },

  getCurrentRoute(name: string): RouteRecord | null {
    const state = navigators.get(name)?.getState();
    return state?.routes[state.index] ?? null;
  },

  /** A navigator mounted under the same name takes the place of the earlier one. */
  register(name: string, navigator: Navigator | null) {
    if (navigator) navigators.set(name, navigator);
  },

  unregister(name: string) {
    navigators.delete(name);
  },

  dispatch(name: string, action: NavigationAction) {
    getRegistered(name).dispatch(action);
  },

  /** Resolves when the navigator's screens stand still and a reset that had to wait for them is done. */
  async whenSettled(name: string): Promise<void> {
    await navigators.get(name)?.whenSettled?.();
  },

  replace<Route extends string>(name: string, routeName: Route, ...[params]: ParamsArgument<Route>) {
    this.dispatch(name, { type: 'REPLACE', payload: { name: routeName, params: params ?? undefined } });
  },

  /**
   * Goes to a route. On a stack, an open one that shows the same thing is returned to and takes over the parameters;
   * tabs are switched.
   */
  navigate<Route extends string>(name: string, routeName: Route, ...[params]: ParamsArgument<Route>) {
    this.dispatch(name, { type: 'NAVIGATE', payload: { name: routeName, params: params ?? undefined, merge: true } });
  },

  resetToScreen<Route extends string>(name: string, routeName: Route, ...[params]: ParamsArgument<Route>) {
    this.dispatch(name, resetAction([{ routeName, params }]));
  },

  goBack() {
    this.dispatch(NAV.AppStack, { type: 'GO_BACK' });
  },

  pop(n: number) {
    if (!(n > 0)) throw new Error('n should be positive nonzero');
    this.dispatch(NAV.AppStack, { type: 'POP', payload: { count: n } });
  },

  /** Always opens a new screen, also when the route is open already. */
  push<Route extends string>(name: string, routeName: Route, ...[params]: ParamsArgument<Route>) {
    this.dispatch(name, { type: 'PUSH', payload: { name: routeName, params: params ?? undefined } });
  },
};
