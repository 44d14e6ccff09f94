import type { Context, Hono } from 'hono';
import { addProviders } from './account/providers';
import { signInEndpoints } from './account/signIn';
import { avatarEndpoints } from './chat/avatars';
import { addChatServer } from './chat/chatServer';
import { openChatSocket } from './chat/chatSocket';
import { chatLoginEndpoints } from './chat/login';
import { stickerEndpoints } from './chat/stickers';
import { clubMemberEndpoints } from './club/members';
import { clubProfileEndpoints } from './club/profile';
import { clubSearchEndpoints } from './club/search';
import { configurationEndpoints } from './core/configuration';
import { deviceEndpoints } from './core/device';
import type { Endpoints } from './core/endpoints';
import type { Received } from './core/received';
import type { Services } from './core/Services';
import { tokenEndpoints } from './core/tokenEndpoints';
import { addGameDataServer } from './gameData/gameDataServer';
import { addImageServer } from './images/imageServer';
import { addMissionTexts } from './images/missionTexts';
import { blockEndpoints } from './member/blocks';
import { cardEndpoints } from './member/cards';
import { connectionEndpoints } from './member/connections';
import { contactEndpoints } from './member/contact';
import { gameEndpoints } from './member/games';
import { progressEndpoints } from './member/progress';
import { settingsEndpoints } from './member/settings';
import { notificationEndpoints } from './notification/notifications';
import { addSwitches } from './switches';
import { teamFundEndpoints } from './team/fund';
import { teamPartnerEndpoints } from './team/partners';
import { teamPeopleEndpoints } from './team/people';
import { teamProfileEndpoints } from './team/profile';
import { courseEndpoints } from './tournament/courses';
import { tournamentEndpoints } from './tournament/endpoints';
import { addTournamentPages } from './tournament/pages';
import { videoEndpoints } from './tournament/videos';
import { addTranslationServer } from './translation/translationServer';
import { addArticles } from './wall/articles';
import { commentEndpoints } from './wall/comments';
import { homeEndpoints } from './wall/home';
import { addLinkedPages } from './wall/linkedPages';
import { wallEndpoints } from './wall/walls';
import { addOutsideWeb } from './website/outsideWeb';
import { addWebsite } from './website/site';

/** The main server's endpoints. A new feature adds its own here and keeps them, with its data, in its folder. */
export const endpoints: Endpoints = {
  ...configurationEndpoints,
  ...deviceEndpoints,
  ...tokenEndpoints,
  ...signInEndpoints,
  ...settingsEndpoints,
  ...cardEndpoints,
  ...gameEndpoints,
  ...blockEndpoints,
  ...progressEndpoints,
  ...connectionEndpoints,
  ...contactEndpoints,
  ...stickerEndpoints,
  ...chatLoginEndpoints,
  ...avatarEndpoints,
  ...wallEndpoints,
  ...commentEndpoints,
  ...homeEndpoints,
  ...clubMemberEndpoints,
  ...clubProfileEndpoints,
  ...clubSearchEndpoints,
  ...teamProfileEndpoints,
  ...teamPeopleEndpoints,
  ...teamPartnerEndpoints,
  ...teamFundEndpoints,
  ...notificationEndpoints,
  ...tournamentEndpoints,
  ...videoEndpoints,
  ...courseEndpoints,
};

type AddRoutes = (app: Hono, services: Services, receivedBy: (context: Context) => Received) => void;

/** What doesn't come in the main server's envelope: pages, pictures and the other servers. */
export const routes: AddRoutes[] = [
  addSwitches,
  addMissionTexts,
  addImageServer,
  addChatServer,
  addTranslationServer,
  addGameDataServer,
  addProviders,
  addOutsideWeb,
  addTournamentPages,
  addArticles,
  addLinkedPages,
  addWebsite,
];

/** Opens the web sockets beside the server; gives what closes them. */
export const sockets = openChatSocket;
