import Leisure from '@phosphor-icons/core/assets/regular/coffee.svg';
import Competitive from '@phosphor-icons/core/assets/regular/sword.svg';
import { I18n } from '../core/texts/I18n';

export const GOAL = { COMPETITIVE: 'competitive', LEISURE: 'leisure' } as const;

/** What a member plays for. Whoever hasn't told gets the icon alone. */
export const goalIcon = (goal?: string) => (goal === GOAL.LEISURE ? Leisure : Competitive);
export const goalText = (goal?: string) => (goal ? I18n.t(`social_create_basic_info_${goal}`) : '');
