import type { ParamListBase, RouteProp } from '@react-navigation/native';
import * as React from 'react';
import { DrawingGuard } from '../errors/DrawingGuard';
import { I18n } from '../texts/I18n';
import { DoubleTapGuard } from './DoubleTapGuard';
import { FailedPage } from './FailedPage';
import { LazyScreen, type ScreenSource } from './lazyScreen';
import type { Navigator } from './NavigationManager';
import { isCovered, openRoute } from './screens';

/** What a navigator tells and asks the hosts of its screens. */
export interface ScreenOwner {
  navigator: Navigator;
  screens: Readonly<Record<string, { screen: ScreenSource } | undefined>>;
  /** Its screens are closed one by one; tabs are left together with the page that shows them. */
  isStack: boolean;
  /** The screen is mounted: from now on it can be entered. */
  onScreenReady(routeKey: string): void;
  onTransitionStart?(): void;
  onTransitionEnd?(routeKey: string, closing: boolean): void;
}

export const ScreenOwnerContext = React.createContext<ScreenOwner | null>(null);
export const ScreenPropsContext = React.createContext<unknown>(undefined);

/** The route on which a nested navigator stands, and that route's navigator. */
export interface Host {
  routeKey: string;
  navigator: Navigator;
}
export const HostContext = React.createContext<Host | null>(null);

interface TransitionEvents {
  addListener(type: string, listener: (event: { data?: { closing?: boolean } }) => void): () => void;
}

/** Stands for every route of a navigator: brings in the route's screen and follows its card. */
export function ScreenHost({ navigation, route }: { navigation: unknown; route: RouteProp<ParamListBase> }) {
  const owner = React.useContext(ScreenOwnerContext);
  const screenProps = React.useContext(ScreenPropsContext);
  const outer = React.useContext(HostContext);
  if (!owner) throw new Error('A screen is drawn by its navigator only.');
  const { navigator, screens } = owner;
  const { key } = route;
  const host = React.useMemo(() => ({ routeKey: key, navigator }), [key, navigator]);

  React.useLayoutEffect(() => openRoute(key, outer?.routeKey), [key, outer]);
  // A card that closes reports only to listeners of its own screen.
  React.useLayoutEffect(() => {
    const events = navigation as TransitionEvents;
    const removeStart = events.addListener('transitionStart', () => owner.onTransitionStart?.());
    const removeEnd = events.addListener('transitionEnd', ({ data }) =>
      owner.onTransitionEnd?.(key, data?.closing ?? false),
    );
    return () => {
      removeStart();
      removeEnd();
    };
  }, [navigation, owner, key]);

  const entry = screens[route.name];
  if (!entry) return null;
  const isBottom = navigator.getState().routes[0]?.key === key;
  const goBack = () => {
    if (isCovered(key)) return false;
    navigator.dispatch({ type: 'GO_BACK' });
    return true;
  };
  const onBack = isBottom || !owner.isStack ? undefined : goBack;
  return (
    <HostContext.Provider value={host}>
      <DrawingGuard
        renderFailure={(again) => <FailedPage reason={I18n.t(PROGRAM_ERROR)} onRetry={again} onBack={onBack} />}
      >
        <LazyScreen source={entry.screen} onBack={onBack}>
          {(Screen) => (
            <>
              <Screen navigation={navigator} route={route} screenProps={screenProps} />
              <Mounted onMount={() => owner.onScreenReady(key)} />
              {!isBottom && <DoubleTapGuard />}
            </>
          )}
        </LazyScreen>
      </DrawingGuard>
    </HostContext.Provider>
  );
}

const PROGRAM_ERROR = 'api_S9980_error_msg';

/** Stands after the screen, so that its effect runs when the screen is mounted. */
function Mounted({ onMount }: { onMount: () => void }) {
  const callback = React.useRef(onMount);
  React.useLayoutEffect(() => callback.current(), []);
  return null;
}
