import { AppManager } from '../core/app/AppManager';
import { AppService } from '../core/app/AppService';
import { GameRegistry } from '../core/games/GameRegistry';
import type { ImageInfo } from '../core/records/ImageInfo';
import { I18n } from '../core/texts/I18n';
import { tzToOffsetString } from '../core/utils/dates';
import type { TeamModel } from './TeamModel';
import { GOAL } from './TeamService';

export const addressOf = (image: ImageInfo | null | undefined) => (image ? AppManager.getAbsoluteURL(image) : null);

/** The fields of a team's card that come from its record alone. Pictures that can be changed are observed by their owner. */
export function teamFacts(team: TeamModel) {
  const { gameCode, platformCode, timezone } = team;
  return {
    id: team.id,
    urlKey: team.urlKey,
    level: team.level,
    teamName: team.isEnabled === false ? `${I18n.t('banned_hint')} ${team.name}` : team.name,
    memberCount: team.memberCount,
    memberLimit: team.memberLimit,
    isCompetitive: team.goal === GOAL.COMPETITIVE,
    isHighActivity: Boolean(team.activity),
    language: AppService.getLanguageName(team.languageCodes[0] ?? '', ''),
    timezone,
    timezoneWithOffset: `${timezone} (${tzToOffsetString(timezone)})`,
    gameCode,
    gameName: GameRegistry.getGameName(gameCode),
    gameIcon: addressOf(GameRegistry.getGameIcon(gameCode)),
    serverName: GameRegistry.getGameServerName(gameCode, team.gameServerCode ?? ''),
    platformIcon: GameRegistry.getPlatformIcon(platformCode ?? ''),
    platformName: GameRegistry.getPlatformName(platformCode ?? ''),
    tags: team.recruitmentTags.map(({ code }) => ({
      key: code,
      // Looked up while drawing: the names of positions are loaded when they are first needed.
      get text() {
        return `#${I18n.t(code, null, code)}`;
      },
    })),
    /** For analytics. */
    trackInfo: {
      teamName: team.name,
      gameName: GameRegistry.getGameName(gameCode),
      language: team.languageCodes.join('|'),
      region: team.countryCode ?? undefined,
    },
  };
}
