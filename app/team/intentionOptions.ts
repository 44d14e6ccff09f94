import Popcorn from '@phosphor-icons/core/assets/duotone/popcorn-duotone.svg';
import Sword from '@phosphor-icons/core/assets/duotone/sword-duotone.svg';
import { I18n } from '../core/texts/I18n';
import { GOAL } from './TeamService';

/** What a team plays for. */
export const intentionOptions = () => [
  { ID: GOAL.COMPETITIVE, name: I18n.t('social_create_basic_info_competitive'), icon: Sword },
  { ID: GOAL.LEISURE, name: I18n.t('social_create_basic_info_leisure'), icon: Popcorn },
];
