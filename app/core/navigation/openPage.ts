import { NavigationManager } from './NavigationManager';
import type { ParamsArgument } from './RouteParams';
import { type AppStackRoute, NAV } from './routeKeys';

/** Opens a page over the one that is seen, or returns to it where it is open already and shows the same thing. */
export const openPage = <Route extends AppStackRoute>(route: Route, ...params: ParamsArgument<Route>): void =>
  NavigationManager.navigate(NAV.AppStack, route, ...params);
