import { act, render } from '@testing-library/react-native';
import { createRef } from 'react';
import { pressHardwareBack } from '../../platform/backButton.web';
import { ScreenTracker } from '../analytics/ScreenTracker';
import { Page } from './Page';
import { TabPage } from './TabPage';
import { makeScreenProps } from './testing';

class Settings extends Page {
  render() {
    return null;
  }
}

class Choice extends Settings {
  analyze() {
    return null;
  }
}

class Tab extends TabPage {
  render() {
    return null;
  }
}

it.each<[string, typeof Settings, object, boolean, [first: number, both: number]]>([
  ['an ordinary page', Settings, {}, true, [1, 2]],
  ['a page without a word for analytics', Choice, {}, true, [0, 0]],
  ['a tab', Tab, { scrollToTop: null }, false, [1, 2]],
  ['a tab that is tapped again', Tab, { scrollToTop: Date.now() }, false, [0, 1]],
  ['a tab that is tapped again on a busy phone', Tab, { scrollToTop: Date.now() - 2000 }, false, [0, 1]],
])('%s', (_, Screen, params, closes, reports) => {
  const send = jest.spyOn(ScreenTracker, 'send').mockResolvedValue();
  const props = makeScreenProps('Any', params);
  const screen = createRef<Settings>();
  render(<Screen ref={screen} {...props} />);
  const enter = () => {
    act(() => screen.current?.onScreenEnter());
    return send.mock.calls.length;
  };
  const first = enter();
  act(() => screen.current?.onScreenLeave());
  expect([first, enter()]).toEqual(reports);
  expect(pressHardwareBack()).toBe(closes);
  expect(props.actions).toEqual(closes ? [{ type: 'GO_BACK' }] : []);
  send.mockRestore();
});
