import type { APP_STACK, CONNECTION_TAB, FOLLOW_TAB, STICKER_TAB } from './routeKeys';

type Id = number | string;
type ValueOf<Table> = Table[keyof Table];

/**
 * What other features hand to pages that aren't built yet. Whoever builds one moves its entry beside the page, where it
 * may take more.
 */
declare module './RouteParams' {
  // Search and connections
  interface RouteParams {
    [APP_STACK.Follow]: { username: string; initTab?: ValueOf<typeof FOLLOW_TAB> };
    [APP_STACK.Connection]: { memberId: Id; initTab?: ValueOf<typeof CONNECTION_TAB> };
    [APP_STACK.InviteTo]: { invitee: { username: string; nickname: string; memberId: Id } };
  }

  // Stickers
  interface RouteParams {
    [APP_STACK.Sticker]: { initTab?: ValueOf<typeof STICKER_TAB>; initParams?: object };
  }
}
