/** What pages and cards say of a tournament. */
import { AppManager } from '../core/app/AppManager';
import { GameRegistry } from '../core/games/GameRegistry';
import { I18n } from '../core/texts/I18n';
import type { Tournament } from './Tournament';

export const TOURNAMENT_TYPE = { PLAYER_VS_PLAYER: '1v1', TEAM_VS_TTEAM: 'TvT' } as const;

/** Who takes part. */
export const Type = { Individual: 'individual', Team: 'team' } as const;

export const typeOf = (format: string) => (format === TOURNAMENT_TYPE.PLAYER_VS_PLAYER ? Type.Individual : Type.Team);

/** The regions as cards show them. */
export const regionText = (regions: readonly string[] | null | undefined) =>
  regions?.length ? regions.join('|') : I18n.t('social_create_basic_info_team_server_global');

export const ticketText = (ticketType: string | null | undefined) =>
  ticketType === 'free' ? I18n.t('tournament_filter_sorting_entry_free') : (ticketType ?? undefined);

/** The picture of a tournament; one without shows its game. */
export const bannerOf = ({ cover, gameCode }: Pick<Tournament, 'cover' | 'gameCode'>) =>
  AppManager.getAbsoluteURL(cover ?? GameRegistry.getGameTheme(gameCode));

/** Several consoles share an icon: without a name beside it, once is enough. */
export const platformIconsOf = ({ platformCodes }: Pick<Tournament, 'platformCodes'>) => [
  ...new Set(platformCodes?.map((code) => GameRegistry.getPlatformIcon(code))),
];
