import { GameRegistry } from '../../core/games/GameRegistry';
import { BoundGameId } from '../../core/records/BoundGameId';
import { GlobalStore } from '../../core/stores/GlobalStore';
import { UserProfile } from '../../core/stores/UserProfile';
import { UserStore } from '../../core/stores/UserStore';
import { GameSelectViewModel } from './GameSelectViewModel';

const options = ['All', 'Rota', 'dota', '9 Lives', 'Dawn', 'ドラゴン'].map((name) => ({ ID: name, name }));
const game = (code: string) => new BoundGameId({ code, customCover: null });

beforeEach(() => {
  GlobalStore.imageBaseURL = 'https://images.test';
  UserStore.profile = Object.assign(new UserProfile(), { interestedGames: [game('dota'), game('gone')] });
  jest.spyOn(GameRegistry, 'getGameName').mockImplementation((code) => (code === 'dota' ? 'Dota Two' : undefined));
  jest.spyOn(GameRegistry, 'getInterestedGameCover').mockReturnValue(undefined);
});

/** The page as text: the grid on top, then the sections. */
const page = ({ top, rows }: GameSelectViewModel) => ({
  top: top.map((games) => games.map(({ name }) => name)),
  rows: rows.map((row) => row.map(({ letter, games }) => [letter, ...games.map(({ name }) => name)])),
});

it('lists the games by their first letter, under those of the member', () => {
  expect(page(new GameSelectViewModel({ options, hasAll: true }))).toEqual({
    top: [['All', 'Dota Two']],
    rows: [
      [
        ['D', 'Dawn', 'dota'],
        ['R', 'Rota'],
      ],
      [['#', '9 Lives', 'ドラゴン']],
    ],
  });
  expect(page(new GameSelectViewModel({ options })).top).toEqual([['Dota Two']]);
});

it('keeps a letter with many games to itself', () => {
  const many = ['All', 'A1', 'A2', 'A3', 'A4', 'B'].map((name) => ({ ID: name, name }));
  expect(page(new GameSelectViewModel({ options: many })).rows).toEqual([
    [['A', 'A1', 'A2', 'A3']],
    [[null, 'A4']],
    [['B', 'B']],
  ]);
});

it('finds a game by any part of its name', () => {
  const viewModel = new GameSelectViewModel({ options, hasAll: true });
  viewModel.setKeyword('OTA ');
  expect(page(viewModel)).toEqual({
    top: [['Dota Two']],
    rows: [
      [
        ['D', 'dota'],
        ['R', 'Rota'],
      ],
    ],
  });
  viewModel.setKeyword('no such game');
  expect(page(viewModel)).toEqual({ top: [], rows: [] });
});

it('keeps a game chosen when saving it fails', async () => {
  const saveTask = jest.fn().mockRejectedValue(new Error('offline'));
  const viewModel = new GameSelectViewModel({ options, saveTask });
  const [entry] = viewModel.top[0] ?? [];
  await expect(viewModel.choose(entry as never)).rejects.toThrow('offline');
  expect(viewModel.currentSelect).toBe(entry);
});
