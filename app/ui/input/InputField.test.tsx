import { act, fireEvent, render, screen } from '@testing-library/react-native';
import * as React from 'react';
import { pressHardwareBack } from '../../platform/backButton.web';
import { PortalProvider } from '../popup/Portal';
import { Text } from '../Text';
import { InlineSearchBar } from './InlineSearchBar';
import { Action, InputField, type TextInputRef } from './InputField';
import { toValidationResult } from './validation';
import type { ValidatingField } from './withValidation';

const show = (field: React.ReactElement) => render(<PortalProvider>{field}</PortalProvider>);
const input = () => screen.getByPlaceholderText('Name');

const atLeastFive = { errorMessage: 'At least five letters' };
const noBlank = { errorMessage: 'No blanks' };
const check = (text: string) =>
  toValidationResult([
    { rule: atLeastFive, pass: text.length >= 5 },
    { rule: noBlank, pass: !text.includes(' ') },
  ]);

function Form({ onValidate, vRef }: { onValidate?: (pass: boolean) => void; vRef?: React.Ref<ValidatingField> }) {
  const [name, setName] = React.useState<string | null>(null);
  return (
    <>
      <InputField
        placeholder="Name"
        toolTipTitle="Rules"
        value={name}
        onChange={setName}
        validator={check}
        onValidate={onValidate}
        vRef={vRef}
      />
      <Text onPress={() => setName(null)}>Start again</Text>
    </>
  );
}

it('shows the failing rule under the field and every rule over the page, until the text passes', () => {
  const onValidate = jest.fn();
  show(<Form onValidate={onValidate} />);
  fireEvent(input(), 'focus');
  expect(screen.queryByText('Rules')).toBeNull();

  fireEvent.changeText(input(), 'abc');
  expect(screen.getByRole('alert')).toHaveTextContent(atLeastFive.errorMessage);
  expect(screen.getByText('Rules')).toBeTruthy();
  expect(screen.getByText(noBlank.errorMessage)).toHaveStyle({ color: 'rgb(0, 125, 223)' });

  fireEvent.changeText(input(), 'abcde');
  expect(screen.queryByRole('alert')).toBeNull();
  expect(screen.queryByText('Rules')).toBeNull();
  expect(onValidate.mock.calls).toEqual([[false], [true]]);
});

it('closes the rules by the back button, which then reaches the page again, and when the focus goes', () => {
  show(<Form />);
  fireEvent(input(), 'focus');
  fireEvent.changeText(input(), 'abc');
  act(() => expect(pressHardwareBack()).toBe(true));
  expect(screen.queryByText('Rules')).toBeNull();
  expect(pressHardwareBack()).toBe(false);

  fireEvent.changeText(input(), 'ab');
  expect(screen.getByText('Rules')).toBeTruthy();
  fireEvent(input(), 'blur');
  expect(screen.queryByText('Rules')).toBeNull();
  expect(input()).toHaveDisplayValue('ab');

  fireEvent(input(), 'focus');
  screen.unmount();
  expect(pressHardwareBack()).toBe(false);
});

it('checks again when the form asks, and forgets its verdict when the form empties the field', () => {
  const field = React.createRef<ValidatingField>();
  show(<Form vRef={field} />);
  act(() => field.current?.validate());
  expect(screen.getByRole('alert')).toBeTruthy();
  fireEvent.changeText(input(), 'a b');
  fireEvent.press(screen.getByText('Start again'));
  expect(input()).toHaveDisplayValue('');
  expect(screen.queryByRole('alert')).toBeNull();
});

it('has room for its icon, which reports the current text', () => {
  const onAction = jest.fn();
  show(<InputField placeholder="Name" action={Action.Clear} onAction={onAction} />);
  fireEvent.changeText(input(), 'abc');
  fireEvent.press(screen.getByRole('button'));
  expect(onAction).toHaveBeenCalledWith('clear', 'abc');
  expect(input()).toHaveStyle({ paddingRight: 32 });

  screen.unmount();
  show(<InputField placeholder="Name" action={'other' as Action} />);
  expect(screen.queryByRole('button')).toBeNull();
});

it.each([
  ['no text', undefined, 'xxxxx'],
  ['a text', 'Too short', 'Too short'],
  ['an element', <Text key="tip">Ask us</Text>, 'Ask us'],
])('shows %s as tip of an error', (_, tips, shown) => {
  show(<InputField placeholder="Name" error tips={tips} />);
  expect(screen.getByText(shown)).toBeTruthy();
});

it('goes to the next field by the return key', () => {
  const next = { current: { focus: jest.fn() } as unknown as TextInputRef };
  show(<InputField placeholder="Name" nextField={next} autoComplete="username" />);
  fireEvent(input(), 'submitEditing');
  expect(next.current.focus).toHaveBeenCalled();
  expect(input().props).toMatchObject({ enterKeyHint: 'next', autoComplete: 'username', autoCorrect: false });
});

it('offers to clear a search only while there is one', () => {
  const onClear = jest.fn();
  const onChangeText = jest.fn();
  render(<InlineSearchBar placeholder="Name" onClear={onClear} onChangeText={onChangeText} />);
  expect(screen.queryByRole('button')).toBeNull();
  fireEvent.changeText(input(), 'a');
  fireEvent.press(screen.getByRole('button'));
  expect(screen.queryByRole('button')).toBeNull();
  expect(onClear).toHaveBeenCalledTimes(1);
  expect(onChangeText).toHaveBeenCalledTimes(1);
});
