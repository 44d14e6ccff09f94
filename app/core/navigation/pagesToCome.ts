import type { APP_STACK, STICKER_TAB } from './routeKeys';

type ValueOf<Table> = Table[keyof Table];

/**
 * What other features hand to pages that aren't built yet. Whoever builds one moves its entry beside the page, where it
 * may take more.
 */
declare module './RouteParams' {
  // Stickers
  interface RouteParams {
    [APP_STACK.Sticker]: { initTab?: ValueOf<typeof STICKER_TAB>; initParams?: object };
  }
}
