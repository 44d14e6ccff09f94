import type { NavigationAction } from './NavigationManager';
import { RouteRecord } from './RouteRecord';

let count = 0;

/**
 * What a navigator would give to a screen, for a test that draws the screen alone:
 * `<Follow {...makeScreenProps('Follow', { username: 'anna' })} />`. `actions` gathers the moves that the screen asked for.
 */
export function makeScreenProps(routeName: string, params?: object, screenProps?: unknown) {
  const actions: NavigationAction[] = [];
  const key = `${routeName}-test-${++count}`;
  return {
    actions,
    screenProps,
    route: { key, name: routeName, params },
    navigation: {
      getState: () => ({ routes: [new RouteRecord(key, routeName, { ...params })], index: 0 }),
      dispatch: (action: NavigationAction) => actions.push(action),
    },
  };
}
