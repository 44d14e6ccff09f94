/**
 * Everything the app asks about members and their accounts: one object for its callers, one file for each subject.
 * What a file in member/ exports is an operation here, under the same name. Its request stands beside it, in the file
 * ending in "Api".
 */
import type { UserProfile } from '../core/stores/UserProfile';
import { UserStore } from '../core/stores/UserStore';
import * as appearance from './appearance/appearance';
import { QueryAppearances } from './appearance/appearanceApi';
import { ConnectionApi } from './connections/ConnectionApi';
import * as connections from './connections/connections';
import * as contact from './contact/contact';
import * as games from './games/games';
import * as profiles from './profiles/profiles';
import * as progress from './progress/progress';
import * as settings from './settings/settings';
import * as providers from './signIn/providers';
import * as signIn from './signIn/signIn';
import * as steam from './signIn/steam';

const NOBODY: Readonly<Partial<UserProfile>> = Object.freeze({});

const operations = {
  ...signIn,
  ...providers,
  ...steam,
  ...settings,
  ...games,
  ...profiles,
  ...appearance,
  ...connections,
  ...progress,
  ...contact,
};

const member = {
  /** The signed-in member; without one every field is absent. */
  get myProfile(): Readonly<Partial<UserProfile>> {
    return UserStore.profile ?? NOBODY;
  },
};

// Babel's spread would read the getter once and keep what it gave.
export const MemberService = Object.assign(member, operations);

export const APPEARANCE_ITEM_TYPE = QueryAppearances.ITEM_TYPE;
export const QUERY_TEAM_FILTER = ConnectionApi.Query.TEAM_FILTER;
export const QUERY_CLUB_FILTER = ConnectionApi.Query.CLUB_FILTER;
