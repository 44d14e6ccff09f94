import { AppManager } from '../../core/app/AppManager';
import { GameRegistry } from '../../core/games/GameRegistry';
import type { TournamentDetail } from '../TournamentDetail';
import { bannerOf, platformIconsOf, ticketText, typeOf } from '../tournamentFacts';

/** What the page shows of a tournament. */
export type TournamentView = ReturnType<typeof viewOf>;
export type ClubView = ReturnType<typeof clubOf>;

export function viewOf(detail: TournamentDetail) {
  const { name, format, club, gameCode, brackets, isLeague, stages, status, regions, medias } = detail;
  return {
    name,
    type: typeOf(format),
    isFeature: club.isFeature ?? false,
    ticketType: ticketText(detail.ticketType),
    prize: detail.totalPrizePoolText,
    gameCode,
    gameName: GameRegistry.getGameName(gameCode),
    gameIcon: AppManager.getAbsoluteURL(GameRegistry.getGameIcon(gameCode)),
    banner: bannerOf(detail),
    platformIcons: platformIconsOf(detail),
    brackets,
    isLeague,
    stages,
    status,
    viewerStatus: detail.viewerStatus,
    // "E-mail" becomes "email", as the other contacts of the app are called.
    contacts: detail.contacts.flatMap(({ type, value }) =>
      type ? [{ type: type.replace(/[-\s]/g, '').toLowerCase(), value }] : [],
    ),
    regions,
    medias,
    checkinEnd: detail.checkinEnd,
    eventStartAt: detail.eventStartAt,
  };
}

export const clubOf = ({ club: { id, name, avatar, isFollower } }: TournamentDetail) => ({
  id,
  name,
  avatar: AppManager.getAbsoluteURL(avatar),
  followed: isFollower ?? false,
});
