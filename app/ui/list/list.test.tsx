import { fireEvent, render, screen } from '@testing-library/react-native';
import { Text } from '../Text';
import { ListItemCard, type ListItemCardProps } from './ListItemCard';
import { SettingItem } from './SettingItem';
import { SettingRow } from './SettingRow';

it('a member row shows only what is known, and its menu in place of the icons', () => {
  const shown = () => ({
    dot: screen.queryAllByTestId('online-dot').length,
    verified: screen.queryAllByTestId('verified').length,
    roles: screen.queryAllByTestId(/^role-/, { includeHiddenElements: true }).length,
  });
  const title: ListItemCardProps = { role: 'Coach' };
  const { rerender } = render(<ListItemCard name="Kim" isVerified {...title} />);
  expect(shown()).toEqual({ dot: 0, verified: 0, roles: 0 });
  expect(screen.getByText('Coach')).toBeOnTheScreen();
  rerender(<ListItemCard name="Kim" isVerified subtitle="kim#1" isOnline={false} role={['owner', 'admin']} />);
  expect(shown()).toEqual({ dot: 1, verified: 1, roles: 2 });

  const icons = ['https://example.org/a.png'];
  rerender(<ListItemCard name="Kim" icons={icons} />);
  const withIcons = JSON.stringify(screen.toJSON()).includes('a.png');
  rerender(<ListItemCard name="Kim" icons={icons} menu={<Text>menu</Text>} />);
  expect([withIcons, JSON.stringify(screen.toJSON()).includes('a.png')]).toEqual([true, false]);
  expect(screen.getByText('menu')).toBeOnTheScreen();
});

it('a settings row has an arrow only where it leads on', () => {
  const onClick = jest.fn();
  const { rerender } = render(<SettingItem title="Language" />);
  expect(screen.queryByTestId('arrow')).toBeNull();
  expect(screen.queryByRole('button')).toBeNull();
  rerender(<SettingItem title="Language" onClick={onClick} />);
  expect(screen.getByTestId('arrow')).toBeOnTheScreen();
  rerender(
    <SettingItem title="Language" onClick={onClick}>
      <Text>switch</Text>
    </SettingItem>,
  );
  expect(screen.queryByTestId('arrow')).toBeNull();
  fireEvent.press(screen.getByText('Language'));
  render(<SettingRow text="Leave" navigable={false} onClick={onClick} />);
  expect(screen.queryByTestId('chevron')).toBeNull();
  fireEvent.press(screen.getByText('Leave'));
  expect(onClick).toHaveBeenCalledTimes(2);
});
