import * as React from 'react';
import { ActivityIndicator, StyleSheet, View } from 'react-native';
import { I18n } from '../texts/I18n';
import { FailedPage, useBackButton } from './FailedPage';

// biome-ignore lint/suspicious/noExplicitAny: a navigator gives every screen its route, whatever the route's parameters are.
export type ScreenClass = React.ComponentClass<any>;
/** A plain widget may stand for a screen that it draws, such as a form page. */
// biome-ignore lint/suspicious/noExplicitAny: as above
type ScreenWidget = ScreenClass | React.FunctionComponent<any>;
/** A screen's class, or the function that loads a screen when it is first shown: `() => import('./Follow').then((m) => m.Follow)`. */
export type ScreenSource = ScreenClass | (() => ScreenWidget | Promise<ScreenWidget>);

const SPINNER_DELAY_MS = 300;

const loaded = new WeakMap<ScreenSource, ScreenWidget>();
const loading = new WeakMap<ScreenSource, Promise<ScreenWidget>>();
const sources = new Map<string, ScreenSource>();

const isClass = (source: ScreenSource): source is ScreenClass => Boolean(source.prototype?.isReactComponent);

function getLoaded(source: ScreenSource): ScreenWidget | undefined {
  return isClass(source) ? source : loaded.get(source);
}

async function run(source: () => ScreenWidget | Promise<ScreenWidget>): Promise<ScreenWidget> {
  try {
    const screen = await source();
    if (!screen) throw new Error('The route names a screen that its module does not export.');
    loaded.set(source, screen);
    return screen;
  } finally {
    loading.delete(source);
  }
}

/** Loads a screen's code, once however often it is asked for; a failed load can be tried again. */
export function loadScreen(source: ScreenSource): Promise<ScreenWidget> {
  if (isClass(source)) return Promise.resolve(source);
  let promise = loading.get(source);
  if (!promise) {
    const screen = loaded.get(source);
    if (screen) return Promise.resolve(screen);
    promise = run(source);
    loading.set(source, promise);
  }
  return promise;
}

/** Lets `preload` find the screens of a stack. */
export function registerScreens(screens: Readonly<Record<string, { screen: ScreenSource } | undefined>>) {
  for (const [routeKey, entry] of Object.entries(screens)) if (entry) sources.set(routeKey, entry.screen);
}

/** Fetches the code of a stack's screen ahead of its first visit. Never fails: the visit itself tries again. */
export async function preload(routeKey: string): Promise<void> {
  const source = sources.get(routeKey);
  if (source) await loadScreen(source).catch(() => undefined);
}

interface Props {
  source: ScreenSource;
  /** As on `FailedPage`. */
  onBack?: () => boolean;
  children: (screen: ScreenWidget) => React.ReactNode;
}

/** Draws a screen at once when its code is there, else as soon as it has arrived. */
export function LazyScreen({ source, onBack, children }: Props) {
  const [, redraw] = React.useReducer((count: number) => count + 1, 0);
  const [failed, setFailed] = React.useState(false);
  const screen = getLoaded(source);
  const isMissing = !screen && !failed;

  React.useLayoutEffect(() => {
    if (!isMissing) return;
    let isShown = true;
    loadScreen(source).then(
      () => isShown && redraw(),
      (error) => {
        console.warn('A screen could not be loaded.', error);
        if (isShown) setFailed(true);
      },
    );
    return () => {
      isShown = false;
    };
  }, [isMissing, source]);

  if (screen) return children(screen);
  if (!failed) return <LoadingPage onBack={onBack} />;
  return <FailedPage reason={I18n.t('oobe_no_network_found')} onRetry={() => setFailed(false)} onBack={onBack} />;
}

function LoadingPage({ onBack }: Pick<Props, 'onBack'>) {
  const [isSlow, setIsSlow] = React.useState(false);
  useBackButton(onBack);

  React.useEffect(() => {
    const timer = setTimeout(() => setIsSlow(true), SPINNER_DELAY_MS);
    return () => clearTimeout(timer);
  }, []);

  return <View style={styles.page}>{isSlow && <ActivityIndicator color="white" size="large" />}</View>;
}

const styles = StyleSheet.create({ page: { flex: 1, alignItems: 'center', justifyContent: 'center' } });
