import { BaseField } from './BaseField';
import { withTips } from './withTips';
import { withTooltip } from './withTooltip';
import { withValidation } from './withValidation';

export { Action, type TextInputRef } from './BaseField';

/** The one-line text field of the app's forms. `ref` is the text input itself. */
export const InputField = withTooltip(withValidation(withTips(BaseField)));
