import { act, render, screen } from '@testing-library/react-native';
import { BaseScreen } from '../../core/navigation/BaseScreen';
import type { ScreenClass } from '../../core/navigation/lazyScreen';
import { NavigationManager } from '../../core/navigation/NavigationManager';
import { NAV } from '../../core/navigation/routeKeys';
import { StackNavigator } from '../../core/navigation/StackNavigator';
import { CoverCropper } from './CoverCropper';
import { CoverCropping } from './CoverCropping';

jest.useFakeTimers();

class Page extends BaseScreen {
  render() {
    return null;
  }
}

const screens = { Page: { screen: Page }, CoverCropping: { screen: CoverCropping as ScreenClass } };
const settle = () => act(() => jest.advanceTimersByTimeAsync(1000));

it.each([
  ['closes its page and hands the cover over', false, [['cover.jpg']]],
  ['leaves the page beneath alone when the member has gone back before the cover was cut', true, []],
])('%s', async (_, hasGoneBack, handedOver) => {
  const completeFunction = jest.fn();
  jest.spyOn(console, 'warn').mockImplementation(); // functions as parameters
  render(<StackNavigator name={NAV.AppStack} screens={screens} />);
  await settle();
  act(() => NavigationManager.push(NAV.AppStack, 'Page'));
  await settle();
  act(() => NavigationManager.push(NAV.AppStack, 'CoverCropping', { completeFunction }));
  await settle();
  const { onCut } = screen.UNSAFE_getByType(CoverCropper).props;
  if (hasGoneBack) act(() => NavigationManager.goBack());
  onCut('cover.jpg');
  await settle();
  expect(NavigationManager.getState(NAV.AppStack).routes).toHaveLength(2);
  expect(completeFunction.mock.calls).toEqual(handedOver);
});
