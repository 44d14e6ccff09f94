import type { NavigationAction } from './NavigationManager';

let count = 0;

/**
 * What a navigator would give to a screen, for a test that draws the screen alone:
 * `<Follow {...makeScreenProps('Follow', { username: 'anna' })} />`. `actions` gathers the moves that the screen asked for.
 */
export function makeScreenProps(routeName: string, params?: object, screenProps?: unknown) {
  const actions: NavigationAction[] = [];
  return {
    actions,
    screenProps,
    route: { key: `${routeName}-test-${++count}`, name: routeName, params },
    navigation: {
      getState: () => ({ routes: [], index: 0 }),
      dispatch: (action: NavigationAction) => actions.push(action),
    },
  };
}
