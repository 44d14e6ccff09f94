import { fireEvent, render, screen } from '@testing-library/react-native';
import { ScrollView } from 'react-native';
import { ConfirmDialog, type ConfirmDialogProps } from './ConfirmDialog';
import { ModalFooter } from './ModalFooter';

const onConfirm = jest.fn();
const onCancel = jest.fn();
const buttons = () => screen.getAllByRole('button');

/** What the left and the right button say and call. */
function footer(props: ConfirmDialogProps) {
  const { unmount } = render(<ConfirmDialog enable {...props} />);
  const found = buttons().map((button) => {
    onConfirm.mockClear();
    onCancel.mockClear();
    fireEvent.press(button);
    const text = screen.getAllByText(/./).find((each) => button.findAll((node) => node === each).length > 0);
    return `${text?.props.children}: ${onConfirm.mock.calls.length ? 'confirm' : onCancel.mock.calls.length ? 'cancel' : ''}`;
  });
  unmount();
  return found;
}

it.each<[string, ConfirmDialogProps, string[]]>([
  ['both', { onConfirm, onCancel }, ['Cancel: cancel', 'Confirm: confirm']],
  ['swapped', { onConfirm, onCancel, isCancelPrimary: true }, ['Confirm: confirm', 'Cancel: cancel']],
  ['own texts', { onConfirm, onCancel, cancelText: '', confirmText: 'Go' }, ['Cancel: cancel', 'Go: confirm']],
  ['confirm alone', { onConfirm }, ['Confirm: confirm']],
])('offers its buttons: %s', (_, props, expected) => expect(footer(props)).toEqual(expected));

it.each([
  [200, 0],
  [201, 1],
])('with a text of %s letters has %s scrolling boxes', (length, boxes) => {
  render(<ConfirmDialog enable desc={'a'.repeat(length)} showSuccess showWarn />);
  expect(screen.UNSAFE_queryAllByType(ScrollView)).toHaveLength(boxes);
  expect(screen.getAllByTestId(/icon/).map((icon) => icon.props.testID)).toEqual(['success_icon', 'icon-warning']);
});

it('disables the right footer button alone, and stacks it above the other', () => {
  const { rerender } = render(<ModalFooter left="Later" right="Now" onLeft={onCancel} onRight={onConfirm} disabled />);
  expect(buttons().map((button) => button.props.accessibilityState.disabled)).toEqual([false, true]);
  rerender(<ModalFooter left="Later" right="Now" onLeft={onCancel} onRight={onConfirm} vertical />);
  expect(buttons()[0]).toContainElement(screen.getByText('Now'));
});

it.each([
  ['Отмена', 'Подтвердить', 276, false],
  ['Отмена', 'Подтвердить', 346, true],
  ['取消', '確認', 276, true],
])('the buttons "%s" and "%s" in %s points stand side by side: %s', (left, right, width, isBeside) => {
  render(<ModalFooter left={left} right={right} onLeft={onCancel} onRight={onConfirm} />);
  fireEvent(screen.root, 'layout', { nativeEvent: { layout: { width } } });
  expect(buttons()[0]).toContainElement(screen.getByText(isBeside ? left : right));
});
