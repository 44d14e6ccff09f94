import { fireEvent, render, screen } from '@testing-library/react-native';
import { PortalProvider } from '../popup/Portal';
import { SocialMediaLinksModal } from './SocialMediaLinksModal';

const onSave = jest.fn();
const field = () => screen.getByPlaceholderText('Enter Platform Url');
const choose = (name: string) => fireEvent.press(screen.getByRole('radio', { name }));
const done = () => screen.getByRole('button', { name: 'Done' });

it('keeps a text for each platform and saves the one that is shown', () => {
  const list = [
    { name: 'discord', value: 'd', isEditing: true },
    { name: 'twitch', value: 't', isEditing: true },
  ];
  render(
    <PortalProvider>
      <SocialMediaLinksModal enable list={list} onSave={onSave} onClose={() => {}} />
    </PortalProvider>,
  );
  expect(field()).toHaveDisplayValue('t');
  expect(done()).toBeDisabled();

  choose('Twitter');
  fireEvent.changeText(field(), 'tw');
  choose('YouTube');
  expect(field()).toHaveDisplayValue('');
  choose('Twitter');
  expect(field()).toHaveDisplayValue('tw');
  fireEvent.press(done());
  expect(onSave).toHaveBeenCalledWith({ key: 'twitter', value: 'tw' });

  fireEvent.press(screen.getByRole('button', { name: 'Clear' }));
  choose('Discord');
  expect(field()).toHaveDisplayValue('');
  expect(done()).toBeDisabled();
});
