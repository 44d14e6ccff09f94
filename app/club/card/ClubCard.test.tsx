import { fireEvent, render, screen } from '@testing-library/react-native';
import { AppManager } from '../../core/app/AppManager';
import { ClubCard } from './ClubCard';

const button = (text: string) => ({ text, isBorder: false, onClick: jest.fn() });
const clubData = (more = {}) => ({
  name: 'Couch Legends',
  onCardClick: jest.fn(),
  followButton: button('social_club_btn_follow'),
  applyButton: button('apply'),
  onChat: jest.fn(),
  menuOptions: ['report', 'block'].map((key) => ({ key, text: 'btn_close', onSelect: jest.fn() })),
  ...more,
});
const names = () => screen.getAllByRole('button').map((each) => each.props.accessibilityLabel);

it('opens the club from anywhere but its buttons, and runs the entry that was chosen in the menu', async () => {
  const data = clubData();
  await render(<ClubCard data={data} />);
  fireEvent.press(screen.getByText('Apply'));
  expect([data.applyButton.onClick.mock.calls.length, data.onCardClick.mock.calls.length]).toEqual([1, 0]);
  fireEvent.press(screen.getByLabelText('Couch Legends'));
  expect(data.onCardClick).toHaveBeenCalledTimes(1);

  const sheet = jest.spyOn(AppManager, 'showActionSheet').mockImplementation((_options, onSelect) => onSelect(1));
  fireEvent.press(screen.getByLabelText('More options'));
  expect(sheet).toHaveBeenCalledTimes(1);
  expect(data.menuOptions.map(({ onSelect }) => onSelect.mock.calls.length)).toEqual([0, 1]);
});

it('offers an owner neither to apply nor to write to themselves, and to change both pictures', async () => {
  await render(<ClubCard data={clubData({ isOwner: true, editAvatar: true, isPageHead: true })} />);
  expect(names().filter(Boolean)).toEqual(['Change picture: Club Logo', 'Change picture: Cover']);
  expect(screen.queryByText('Apply')).toBeNull();
});
