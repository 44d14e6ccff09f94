import { BaseField } from './BaseField';
import { withTips } from './withTips';
import { withTooltip } from './withTooltip';
import { withValidation } from './withValidation';

export { Action, type TextInputRef } from './BaseField';

/**
 * The one-line text field of the app's forms: clubs, teams, cards, contact. Given a `validator`, it lists the rules in a bubble
 * over the page. `ref` is the text input itself. (The pages of the way in have `account/form/FormField`, which lists them in
 * the page.)
 */
export const InputField = withTooltip(withValidation(withTips(BaseField)));
