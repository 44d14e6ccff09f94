import { showUserCard } from './commonPages';
import { NavigationManager } from './NavigationManager';

it('opens a new player card, or leaves the way to the screen that asks', async () => {
  const push = jest.spyOn(NavigationManager, 'push').mockReturnValue();
  const footer = { onLeft: jest.fn(), onRight: jest.fn() };
  await showUserCard('mia', null, { footer });
  expect(push).toHaveBeenCalledWith('AppStack', 'PlayerCard', { username: 'mia', footer });

  const navigate = jest.fn();
  await showUserCard('mia', navigate);
  expect(navigate).toHaveBeenCalledWith('AppStack', 'PlayerCard', { username: 'mia' });
  expect(push).toHaveBeenCalledTimes(1);
});
