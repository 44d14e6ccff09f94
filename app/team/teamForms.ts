import Popcorn from '@phosphor-icons/core/assets/duotone/popcorn-duotone.svg';
import Sword from '@phosphor-icons/core/assets/duotone/sword-duotone.svg';
import { I18n } from '../core/texts/I18n';
import { GOAL } from './TeamService';

/** Of everything that is written on a page of its own: rules, descriptions, introductions. */
export const MAX_TEXT_LENGTH = 300;

/** What a team plays for. */
export const intentionOptions = () => [
  { ID: GOAL.COMPETITIVE, name: I18n.t('social_create_basic_info_competitive'), icon: Sword },
  { ID: GOAL.LEISURE, name: I18n.t('social_create_basic_info_leisure'), icon: Popcorn },
];
