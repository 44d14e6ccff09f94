import { render, screen } from '@testing-library/react-native';
import { ValidatorFactory, ValidatorType } from '../../core/validators/ValidatorFactory';
import { FormField } from './FormField';
import { checkRules } from './ruleList';

const rules = ValidatorFactory.get(ValidatorType.PasswordConfirm);

it.each([
  ['', true, undefined, []],
  ['Abcdefg', true, undefined, ['Re-enter password', 'passwords do not match']],
  ['Abcdefg', false, undefined, ['Re-enter password', 'passwords do not match']],
  ['Abcdefg', false, 'Password error', ['Password error']],
  ['Abcdefg1', true, undefined, []],
])('under "%s", while it is written: %s, with the message %s, stands %j', (value, isEdited, message, expected) => {
  const validate = (text: string) => checkRules(rules, text, 'Abcdefg1');
  render(<FormField placeholder="Again" {...{ value, isEdited, message, validate }} />);
  expect(screen.getByLabelText('Again')).toBeTruthy();
  expect(screen.queryAllByText(/./).map(({ props }) => props.children)).toEqual(expected);
});
