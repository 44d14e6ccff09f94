import {
  BaseNavigationContainer,
  DefaultTheme,
  LinkingContext,
  type NavigationContainerRef,
  NavigationIndependentTree,
  type NavigationState,
  type ParamListBase,
} from '@react-navigation/native';
import type * as React from 'react';
import { LogBox } from 'react-native';
import type { NavigationAction } from './NavigationManager';
import { type ScreenOwner, ScreenOwnerContext, ScreenPropsContext } from './ScreenHost';

// Screens hand each other view models and callbacks, and no navigation state is ever stored.
LogBox.ignoreLogs(['Non-serializable values were found in the navigation state']);

// Pages draw their own ground; where they draw none, the root frame shows.
const THEME = {
  ...DefaultTheme,
  colors: { ...DefaultTheme.colors, background: 'transparent', card: 'transparent' },
};
// The browser's address stays as it is, and no card computes links.
const NO_LINKING = { options: { enabled: false, prefixes: [] } };

export type ContainerRef = NavigationContainerRef<ParamListBase>;

interface Props {
  ref: React.Ref<ContainerRef>;
  owner: ScreenOwner;
  /** What the owner's screens get besides their route. */
  screenProps: unknown;
  onReady: () => void;
  onStateChange: (state: NavigationState | undefined) => void;
  onUnhandledAction: (action: NavigationAction) => void;
  children: React.ReactNode;
}

/**
 * The tree of one navigator, apart from the one around it: each is addressed by its name. The hardware back button is
 * left to the screens.
 */
export function NavigatorContainer({ ref, owner, screenProps, children, ...handlers }: Props) {
  return (
    <NavigationIndependentTree>
      <LinkingContext.Provider value={NO_LINKING}>
        <BaseNavigationContainer ref={ref} theme={THEME} {...(handlers as object)}>
          <ScreenOwnerContext.Provider value={owner}>
            <ScreenPropsContext.Provider value={screenProps}>{children}</ScreenPropsContext.Provider>
          </ScreenOwnerContext.Provider>
        </BaseNavigationContainer>
      </LinkingContext.Provider>
    </NavigationIndependentTree>
  );
}

/** A developer sees a route without a screen at once; there is nothing wrong with going back from the first screen. */
export function reportUnhandled(navigatorName: string | undefined, action: NavigationAction) {
  const target = (action.payload as { name?: string } | undefined)?.name;
  if (__DEV__ && target) console.warn(`'${navigatorName}' has no screen for the route '${target}'.`);
}
