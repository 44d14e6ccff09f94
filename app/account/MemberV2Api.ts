import * as search from '../core/games/playerSearchApi';
import * as appearance from './member/appearanceApi';
import * as connections from './member/connectionsApi';
import * as games from './member/gamesApi';
import * as profiles from './member/profilesApi';
import * as progress from './member/progressApi';
import * as settings from './member/settingsApi';
import * as signIn from './member/signInApi';

/** The requests below /api/v2/member/, each exported by the file of its subject. */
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
