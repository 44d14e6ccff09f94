import { pathSegment } from '../core/requests/pathSegment';

/** The address of a member's page on the main site: the same in every language, since it is handed to others. */
export const memberPage = (site: string, username: string) =>
  `${site}/GLOBAL/en/player/${pathSegment(username)}/overview`;
