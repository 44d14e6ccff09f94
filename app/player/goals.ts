import Leisure from '@phosphor-icons/core/assets/regular/popcorn.svg';
import Competitive from '@phosphor-icons/core/assets/regular/sword.svg';
import { I18n } from '../core/texts/I18n';

export const GOAL = { COMPETITIVE: 'competitive', LEISURE: 'leisure' } as const;

const ICONS = new Map<string | undefined, typeof Leisure>([
  [GOAL.COMPETITIVE, Competitive],
  [GOAL.LEISURE, Leisure],
]);

/** What a member plays for, as cards show it; null for whoever hasn't chosen. */
export function goalFact(goal?: string) {
  const icon = ICONS.get(goal);
  return icon ? { icon, text: I18n.t(`social_create_basic_info_${goal}`) } : null;
}
