import { encodeText, pathSegment } from './pathSegment';
import { WebPageRequest } from './WebPageRequest';

type Key = string | number;

/** A kind of page: `path` makes the part of its address that follows the region and language. */
function page<Args extends unknown[]>(
  path: (...args: Args) => string,
  { locale = true, platform = false }: { locale?: boolean; platform?: boolean } = {},
) {
  return class extends WebPageRequest {
    constructor(...args: Args) {
      super(path(...args), locale, platform);
    }
  };
}

function gameStatisticPath(gameCode: string, gameId: Key, region: string): string {
  if (gameCode === 'dota2' || gameCode === 'pubg') return `/statistics/${gameCode}/gamer/${pathSegment(gameId)}`;
  if (gameCode === 'lol') return `/statistics/lol/summoner/${pathSegment(region)}/${pathSegment(gameId)}`;
  return '';
}

/** The pages of the main site that the app opens. */
export const WebUrl = {
  Banner: page((id: Key) => `/news/news-home/${pathSegment(id)}`),
  PrivacyPolicy: page(() => '/policy/privacy-policy', { locale: false, platform: true }),
  MemberTermOfUse: page(() => '/policy/member-terms-of-use', { locale: false, platform: true }),
  Support: page(() => '/support', { platform: true }),
  TeamUrl: page((urlKey: Key = '') => `/team/my-team/${pathSegment(urlKey)}`),
  ClubUrl: page((urlKey: Key) => `/club/my-club/${pathSegment(urlKey)}`),
  SharedPost: page((postId: Key) => `/post/${pathSegment(postId)}`),
  TwitchLoginRedirect: page(() => '/api/third-party/twitch/redirect', { locale: false }),
  DiscordLoginRedirect: page(() => '/auth/discord', { locale: false }),
  AppleLoginRedirect: page(() => '/api/third-party/apple/redirect', { locale: false }),
  SteamOpenIDReturnTo: page(() => '/auth/steam'),
  SteamOpenIDRealm: page(() => '', { locale: false }),
  GameStatisticDetail: page(gameStatisticPath),
  GameStatisticsManual: page(
    (username: string, anchor: string) => `/player/${pathSegment(username)}/resume#${encodeText(anchor)}`,
  ),
  /** Read through `absoluteLocalUri`, like `BlogDetail`. */
  BlogHome: page(() => '/blog', { locale: false, platform: true }),
  BlogDetail: page((urlKey: Key) => `/blog/detail/${pathSegment(urlKey)}`, { locale: false, platform: true }),
  CourseUrl: page((serial: Key) => `/course/specificcourse/${pathSegment(serial)}`, { platform: true }),
  TournnamentOverview: page((serial: Key) => `/tournamentWebview/overview/${pathSegment(serial)}`, { platform: true }),
  TournnamentBracket: page(
    (type: string, id: Key) => `/tournamentWebview/bracket/${pathSegment(type)}/${pathSegment(id)}`,
    { platform: true },
  ),
  TournnamentStanding: page(
    (type: string, id: Key) => `/tournamentWebview/standing/${pathSegment(type)}/${pathSegment(id)}`,
    { platform: true },
  ),
  AllGameIcon: page(() => '/static/media/all_games.1d7e14a6.png', { locale: false }),
  Custom: page((path: string) => path),
};
