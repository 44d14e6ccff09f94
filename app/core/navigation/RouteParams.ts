/**
 * The parameters of the routes, by route key. Empty here: each page adds its own, beside itself, and whoever opens the
 * page is then checked by the compiler.
 *
 * ```ts
 * declare module '../../core/navigation/RouteParams' {
 *   interface RouteParams {
 *     [APP_STACK.ClubDetail]: ClubDetailParams;
 *   }
 * }
 * ```
 */
// biome-ignore lint/suspicious/noEmptyInterface: the pages fill it.
export interface RouteParams {}

/** What a route takes; anything while its page hasn't said. */
export type ParamsOf<Route extends string> = Route extends keyof RouteParams ? RouteParams[Route] : object;

/** The parameters as an argument, which can be left out where the page needs none of them. */
export type ParamsArgument<Route extends string> =
  Partial<ParamsOf<Route>> extends ParamsOf<Route> ? [params?: ParamsOf<Route> | null] : [params: ParamsOf<Route>];
