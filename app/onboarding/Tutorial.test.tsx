import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { NavigationManager } from '../core/navigation/NavigationManager';
import { APP_STACK, NAV } from '../core/navigation/routeKeys';
import { StackNavigator } from '../core/navigation/StackNavigator';
import { reported } from '../platform/analytics.web';
import { CarouselView } from '../ui/carousel/CarouselView';
import { Tutorial } from './Tutorial';

jest.useFakeTimers();
const settle = () => act(() => jest.advanceTimersByTimeAsync(1000));

it('reports each page that is seen, and ends on the main tabs', async () => {
  const screens = { [APP_STACK.Tutorial]: { screen: Tutorial }, [APP_STACK.Main]: { screen: () => Tutorial } };
  render(<StackNavigator name={NAV.AppStack} screens={screens} />);
  await settle();
  const turnTo = async (page: number) => {
    act(() => screen.UNSAFE_getByType(CarouselView).props.carouselProps.onBeforeSnapToItem(page));
    await settle();
  };
  await turnTo(1);
  expect(screen.queryByRole('button', { name: 'Finish' })).toBeNull();
  await turnTo(2);
  expect(reported.events.map(({ params }) => params.screen_name)).toEqual([
    'welcomeSplash',
    'welcomeSplash/welcomeOnBoard',
    'welcomeSplash/exploreAndConnectWithOtherPlayers',
    'welcomeSplash/shareYourPlayerCard',
  ]);
  fireEvent.press(screen.getByRole('button', { name: 'Finish' }));
  await settle();
  expect(NavigationManager.getCurrentRoute(NAV.AppStack)?.routeName).toBe(APP_STACK.Main);
});
