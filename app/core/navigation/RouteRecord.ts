import type { NavigationState } from '@react-navigation/native';
import { getScreen } from './screens';

/** A route as everything outside the navigators sees it. */
export class RouteRecord {
  constructor(
    readonly key: string,
    readonly routeName: string,
    readonly params: Readonly<Record<string, unknown>> | undefined,
  ) {}

  /** Absent while the route's screen isn't built, as are the other two. */
  get onScreenEnter() {
    return getScreen(this.key)?.onScreenEnter;
  }

  get onScreenLeave() {
    return getScreen(this.key)?.onScreenLeave;
  }

  get instanceId() {
    return getScreen(this.key)?.instanceId;
  }
}

export interface NavigatorState {
  routes: RouteRecord[];
  index: number;
}

export function toNavigatorState(state: NavigationState): NavigatorState {
  return {
    index: state.index,
    routes: state.routes.map(
      ({ key, name, params }) => new RouteRecord(key, name, params as Record<string, unknown> | undefined),
    ),
  };
}

/** A route may look at the state that would make it the active one, and refuse it. */
export function isRefused(next: NavigationState): boolean {
  const { params } = next.routes[next.index] as { params?: { beforeAction?: (state: NavigatorState) => boolean } };
  return params?.beforeAction?.(toNavigatorState(next)) === false;
}
