import { render, screen } from '@testing-library/react-native';
import { NavigationManager } from '../navigation/NavigationManager';
import { getSocialBlueIcon, getSocialWhiteIcon, showUserCard } from './socialLinks';
import { MemberTalkTarget } from './talkTargets';

it('draws the platform that is being edited in blue, and knows no icon for a foreign kind', () => {
  const Blue = getSocialBlueIcon('twitch');
  const White = getSocialWhiteIcon('twitch');
  if (!Blue || !White) throw new Error('no icon');
  render(
    <>
      <Blue testID="blue" width={30} fill="red" />
      <White testID="white" />
    </>,
  );
  expect(screen.getByTestId('blue').props).toMatchObject({ width: 30, fill: 'rgb(94, 85, 255)' });
  expect(screen.getByTestId('white').props.fill).toBe('rgb(255, 255, 255)');
  expect(getSocialWhiteIcon('line')).not.toBeNull();
  expect(getSocialBlueIcon('line')).toBeNull();
  expect(getSocialWhiteIcon('myspace')).toBeNull();
});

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

it('keeps only what belongs to a conversation with a member', () => {
  const member = { id: 7, username: 'mia', urlKey: 'mia' };
  expect(new MemberTalkTarget(member)).toEqual({ id: 7, username: 'mia' });
  expect(new MemberTalkTarget()).toEqual({});
});
