import { useLocalServices } from '../../../local/testing';
import { NavigationManager } from '../../core/navigation/NavigationManager';
import { ClubFollowerListViewModel } from './ClubFollowerListViewModel';

const local = useLocalServices();
const OFFICIAL_CLUB = 806;

it('lists everybody who follows the club, and opens their player cards', async () => {
  const { followers } = new ClubFollowerListViewModel(OFFICIAL_CLUB);
  await followers.start();
  expect([followers.rows.length, followers.total]).toEqual([20, 300]);
  const [call] = local.calls('/api/v1/club/follow-list');
  expect([call?.query, call?.body]).toEqual([
    { _limit: '20', _pageno: '1' },
    { club_id: OFFICIAL_CLUB, search_string: null },
  ]);

  await followers.more();
  expect([followers.rows.length, followers.isComplete]).toEqual([40, false]);
  const named = (name: string) => followers.rows.find((row) => row.name === name);
  expect(named('Kestrel')?.avatar).toMatch(/^http.*avatars\/kestrel/);
  expect(named('newcomer')?.avatar).toBeNull();

  const push = jest.spyOn(NavigationManager, 'push').mockImplementation(() => {});
  named('Kestrel')?.onClick();
  expect(push).toHaveBeenCalledWith('AppStack', 'PlayerCard', { username: 'kestrel' });
});
