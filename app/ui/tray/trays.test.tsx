import BottomSheet from '@gorhom/bottom-sheet';
import { act, fireEvent, render, screen } from '@testing-library/react-native';
import * as React from 'react';
import { pressHardwareBack } from '../../platform/backButton.web';
import type { TrayHandle } from './BottomTray';
import { OptionSelectTray, type OptionSelectTrayHandle } from './OptionSelectTray';
import { SelectTray } from './SelectTray';
import { traySize } from './traySizes';

const list = ['PC', 'Mobile'].map((name, ID) => ({ ID, name, selected: ID === 1 }));
const isOpen = () => screen.queryByText('Platform') !== null;
/** As the sheet does when the member drags it. */
const dragTo = (index: number) => act(() => screen.UNSAFE_getByType(BottomSheet).props.onChange(index));

function showTray(props: { onOpen?: () => void; onItemClick?: () => void } = {}) {
  const tray = React.createRef<TrayHandle>();
  const onBack = jest.fn(() => tray.current?.close());
  render(<SelectTray ref={tray} title="Platform" list={list} onBack={onBack} {...props} />);
  return { tray: tray.current as TrayHandle, onBack };
}

it.each([
  // window, rows, row height, middle, raised → top edge of each resting point
  ['seven rows open at half the window', [800, 7, 44, 400], [400, 120]],
  ['six rows open in full', [800, 6, 57, 400], [800 - (90 + 57 * 6 + 50)]],
  ['ten options on a phone with a notch', [800, 10, 44, 328 - 44, 44], [284, 120]],
  ['two options on a phone with a notch', [800, 2, 44, 328 - 44, 44], [800 - (90 + 88 + 50) - 44]],
  ['a phone held sideways', [320, 6, 44, 160], [0]],
] as const)('%s', (_, [height, rows, rowHeight, middle, raised], tops) => {
  const { snapPoints } = traySize(height, rows, rowHeight, middle, raised);
  expect(snapPoints.map((point) => height - point)).toEqual(tops);
});

it('opens, stays open after a choice, and is closed by its owner', async () => {
  const onItemClick = jest.fn();
  const onOpen = jest.fn();
  const { tray, onBack } = showTray({ onItemClick, onOpen });
  expect(isOpen()).toBe(false);
  await act(async () => void tray.open());
  expect(onOpen).toHaveBeenCalledTimes(1);
  expect(screen.getByRole('radio', { name: 'Mobile' })).toBeChecked();
  fireEvent.press(screen.getByText('PC'));
  expect(onItemClick).toHaveBeenCalledWith(list[0]);
  expect(isOpen()).toBe(true);
  await act(async () => void tray.close());
  expect(isOpen()).toBe(false);
  expect(onBack).not.toHaveBeenCalled();
  expect(pressHardwareBack()).toBe(false);
});

it('opens again after it was dragged shut, and then leaves the back button to the page', async () => {
  const { tray, onBack } = showTray();
  await act(async () => void tray.open());
  dragTo(-1);
  expect(isOpen()).toBe(false);
  expect(onBack).toHaveBeenCalledTimes(1);
  expect(pressHardwareBack()).toBe(false);
  await act(async () => void tray.open());
  expect(isOpen()).toBe(true);
  await act(async () => void pressHardwareBack());
  expect(isOpen()).toBe(false);
});

it('runs one move at a time, and ends one that brings no report', async () => {
  jest.useFakeTimers();
  const report = jest.spyOn(BottomSheet.prototype as never, 'snapToIndex').mockImplementation(() => undefined as never);
  const { tray } = showTray();
  const ended = jest.fn();
  act(() => void tray.open().then(ended));
  act(() => void tray.close().then(ended));
  await act(() => jest.advanceTimersByTimeAsync(100));
  expect(ended).not.toHaveBeenCalled();
  await act(() => jest.advanceTimersByTimeAsync(2000));
  expect(ended).toHaveBeenCalledTimes(2);
  expect(isOpen()).toBe(true);
  report.mockRestore();
  jest.useRealTimers();
});

it('gives the back button free when its page goes while it is open', async () => {
  const { tray } = showTray();
  await act(async () => void tray.open());
  screen.unmount();
  expect(pressHardwareBack()).toBe(false);
});

it('tells the owner of a tray without a mask when the member drags it shut, not when the owner closes it', () => {
  const tray = React.createRef<OptionSelectTrayHandle>();
  const onBack = jest.fn();
  render(<OptionSelectTray ref={tray} title="Platform" list={list} onBack={onBack} />);
  act(() => tray.current?.open());
  act(() => tray.current?.close());
  expect(isOpen()).toBe(false);
  expect(onBack).not.toHaveBeenCalled();
  act(() => tray.current?.open());
  dragTo(-1);
  expect(isOpen()).toBe(false);
  expect(onBack).toHaveBeenCalledTimes(1);
});
