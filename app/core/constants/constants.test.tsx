import { render, screen } from '@testing-library/react-native';
import { getSocialBlueIcon, getSocialWhiteIcon } from './socialIcons';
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

it('keeps only what belongs to a conversation with a member', () => {
  const member = { id: 7, username: 'mia', urlKey: 'mia' };
  expect(new MemberTalkTarget(member)).toEqual({ id: 7, username: 'mia' });
  expect(new MemberTalkTarget()).toEqual({});
});
