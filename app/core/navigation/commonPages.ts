import { NavigationManager } from './NavigationManager';
import type { ParamsOf } from './RouteParams';
import { APP_STACK, NAV } from './routeKeys';

type Navigate = (navigator: string, route: string, params: object) => unknown;

/** Opens the player card of a member: always a new one, unless the screen hands in its own way to navigate. */
export async function showUserCard(
  username: string,
  navigate: Navigate | null = null,
  params: Partial<ParamsOf<typeof APP_STACK.PlayerCard>> = {},
) {
  const open = navigate ?? NavigationManager.push.bind(NavigationManager);
  await open(NAV.AppStack, APP_STACK.PlayerCard, { username, ...params });
}

export async function goHashtagWall(hashtag: string) {
  NavigationManager.push(NAV.AppStack, APP_STACK.HashtagWall, { hashtag });
}
