import { act, render } from '@testing-library/react-native';
import { createRef } from 'react';
import { AppState, type AppStateStatus } from 'react-native';
import { pressHardwareBack } from '../../platform/backButton.web';
import { lockLandscape, lockPortrait, unlock } from '../../platform/orientation';
import { Event } from '../events/Event';
import { EventBus } from '../events/EventBus';
import { BaseScreen, type ScreenComponentProps, type ScreenOptions, ScreenOrientation } from './BaseScreen';
import { makeScreenProps } from './testing';

jest.mock('../../platform/orientation', () => ({
  lockPortrait: jest.fn(),
  lockLandscape: jest.fn(),
  unlock: jest.fn(),
}));

class TestScreen extends BaseScreen<{ name?: string }> {
  onForeground = jest.fn();
  onBackground = jest.fn();

  constructor(props: ScreenComponentProps & { options?: ScreenOptions }) {
    super(props, props.options);
  }

  render() {
    return null;
  }
}

function renderScreen(options?: ScreenOptions, params?: object) {
  const ref = createRef<TestScreen>();
  const props = makeScreenProps('Test', params);
  const view = render(<TestScreen ref={ref} {...props} {...{ options }} />);
  return { ...view, ...props, screen: ref.current as TestScreen };
}

it('hears events from its first enter until it is removed, also while it is covered', () => {
  const { screen, unmount } = renderScreen();
  const listener = jest.fn();
  screen.setEventBusListeners([{ category: Event.Wall, listener }]);
  screen.setEventBusListeners(null as never);
  const emit = () => EventBus.emit(new Event.Wall.RemovePost(1));
  emit();
  expect(listener).not.toHaveBeenCalled();
  act(() => {
    screen.onScreenEnter();
    screen.onScreenLeave();
    screen.onScreenEnter();
    screen.onScreenLeave();
  });
  emit();
  expect(listener).toHaveBeenCalledTimes(1);
  unmount();
  emit();
  expect(listener).toHaveBeenCalledTimes(1);
});

it('has the back button while it is active, and swallows the press unless told otherwise', () => {
  const { screen, unmount } = renderScreen();
  expect(pressHardwareBack()).toBe(false);
  act(() => screen.onScreenEnter());
  expect([screen.isScreenActive, pressHardwareBack()]).toEqual([true, true]);
  screen.onBackPressed = () => false;
  expect(pressHardwareBack()).toBe(false);
  screen.onBackPressed = () => true;
  act(() => screen.onScreenLeave());
  expect([screen.isScreenActive, pressHardwareBack()]).toEqual([false, false]);
  act(() => screen.onScreenEnter());
  unmount();
  expect(pressHardwareBack()).toBe(false);
});

it.each([
  ['portrait', undefined, lockPortrait],
  ['landscape', ScreenOrientation.Landscape, lockLandscape],
  ['any way round', ScreenOrientation.Auto, unlock],
])('is shown %s at every enter', (_, screenOrientation, operation) => {
  const { screen } = renderScreen({ screenOrientation });
  jest.mocked(operation).mockClear();
  act(() => screen.onScreenEnter());
  act(() => screen.onScreenEnter());
  expect(operation).toHaveBeenCalledTimes(2);
});

it('is told when the app goes away and comes back', () => {
  let change: (state: AppStateStatus) => void = () => undefined;
  const remove = jest.fn();
  jest.spyOn(AppState, 'addEventListener').mockImplementation((_, listener) => {
    change = listener as typeof change;
    return { remove } as never;
  });
  AppState.currentState = 'active';
  const { screen, unmount } = renderScreen({ observeAppStateChanges: true });
  for (const state of ['inactive', 'background', 'active'] as const) change(state);
  expect(screen.onBackground).toHaveBeenCalledTimes(2);
  expect(screen.onForeground).toHaveBeenCalledTimes(1);
  unmount();
  expect(remove).toHaveBeenCalled();
});

it('always has parameters, and keeps what it writes into them', () => {
  const { screen } = renderScreen();
  screen.params.name = 'anna';
  expect(screen.params).toEqual({ name: 'anna' });
  expect(renderScreen(undefined, { name: 'ben' }).screen.params.name).toBe('ben');
});
