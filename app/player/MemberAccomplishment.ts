import { AppManager } from '../core/app/AppManager';
import { GameRegistry } from '../core/games/GameRegistry';
import { I18n } from '../core/texts/I18n';
import { date2YYYYMMDD } from '../core/utils/dates';
import type { Accomplishment } from '../member/profiles/Accomplishment';

/** An accomplishment as cards show it. */
export type MemberAccomplishment = ReturnType<typeof toMemberAccomplishment>;

export function toMemberAccomplishment(record: Accomplishment) {
  const {
    id,
    type,
    gameCode = '',
    eventTitle,
    eventStanding,
    eventLink,
    eventAt,
    teamName,
    t8tSerial,
    banner,
  } = record;
  return {
    id,
    type,
    gameIcon: AppManager.getAbsoluteURL(GameRegistry.getGameIcon(gameCode)),
    gameName: GameRegistry.getGameName(gameCode),
    eventTitle,
    eventStanding,
    eventLink,
    eventAt: (eventAt && date2YYYYMMDD(eventAt, '/')) || 'N/A',
    teamName,
    t8tSerial,
    banner: AppManager.getAbsoluteURL(banner) ?? '',
  };
}

/** Whoever has seen a tournament of the service through without a place has completed it. */
export function standingText({ type, eventStanding }: Pick<MemberAccomplishment, 'type' | 'eventStanding'>): string {
  const isCompleted = type === 'T' && eventStanding !== null && eventStanding !== '' && Number(eventStanding) === -1;
  return isCompleted ? I18n.t('me_player_card_accomplishment_commpleted') : `${eventStanding ?? ''}`;
}
