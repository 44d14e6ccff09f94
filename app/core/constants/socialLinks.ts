import { NavigationManager } from '../navigation/NavigationManager';
import type { ParamsOf } from '../navigation/RouteParams';
import { APP_STACK, NAV } from '../navigation/routeKeys';
import { type IconComponent, SOCIAL_BLUE_ICON, SOCIAL_WHITE_ICON } from './socialIcons';

export const getSocialWhiteIcon = (type: string): IconComponent | null => SOCIAL_WHITE_ICON[type] ?? null;

/** Marks the platform that is being edited. */
export const getSocialBlueIcon = (type: string): IconComponent | null => SOCIAL_BLUE_ICON[type] ?? null;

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
