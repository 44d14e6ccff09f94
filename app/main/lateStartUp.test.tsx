import { render, screen } from '@testing-library/react-native';
import { ListItemType } from '../core/constants/socialConstants';
import { WallCardFactory } from '../wall/WallCardFactory';
import './lateStartUp';

it.each([
  [ListItemType.Team, { title: 'home_recommend_team', teams: [{ id: 1, name: 'Emberfall', recommends: [] }] }],
  [ListItemType.FeaturedClub, { name: 'Emberfall', followerCount: 3, tournamentName: '', vacancy: '', time: '' }],
])('a wall draws what it is given of the kind "%s"', (type, row) => {
  render(WallCardFactory.createInstance({ id: 1, type, ...row }) as React.ReactElement);
  expect(screen.getByText('Emberfall')).toBeTruthy();
});
