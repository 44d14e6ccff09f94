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

it.each([
  ['an ordinary page', Settings, {}, true, true],
  ['a page without a word for analytics', Choice, {}, true, false],
  ['a tab', Tab, { scrollToTop: null }, false, true],
  ['a tab that is tapped again', Tab, { scrollToTop: Date.now() }, false, false],
  ['a tab that was tapped again before a page covered it', Tab, { scrollToTop: Date.now() - 60_000 }, false, true],
])('%s', (_, Screen: typeof Settings, params, closes, reports) => {
  const send = jest.spyOn(ScreenTracker, 'send').mockResolvedValue();
  const props = makeScreenProps('Any', params);
  const screen = createRef<Settings>();
  render(<Screen ref={screen} {...props} />);
  act(() => screen.current?.onScreenEnter());
  expect(send).toHaveBeenCalledTimes(reports ? 1 : 0);
  expect(pressHardwareBack()).toBe(closes);
  expect(props.actions).toEqual(closes ? [{ type: 'GO_BACK' }] : []);
  send.mockRestore();
});
