import * as search from '../core/games/playerSearchApi';
import * as appearance from './appearance/appearanceApi';
import * as connections from './connections/connectionsApi';
import * as games from './games/gamesApi';
import * as profiles from './profiles/profilesApi';
import * as progress from './progress/progressApi';
import * as settings from './settings/settingsApi';
import * as signIn from './signIn/signInApi';

/**
 * The requests below /api/v2/member/ under one name, for features that run some themselves. The files of member/ import
 * each from where it stands.
 */
export const MemberV2Api = {
  ...signIn,
  ...settings,
  ...games,
  ...profiles,
  ...appearance,
  ...connections,
  ...progress,
  ...search,
};
