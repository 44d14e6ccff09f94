import { NavigationManager } from '../../core/navigation/NavigationManager';
import { type FilterParams, type FilterRow, FilterType, FilterViewModel } from './FilterViewModel';

const all = { ID: '-1', name: 'All' };
const [pc, xbox] = [
  { ID: 'pc', name: 'PC' },
  { ID: 'xbox', name: 'Xbox' },
] as const;
const filters: FilterRow[] = [
  { id: 'game', title: 'Game', type: FilterType.Game, options: [all], defaultValue: all },
  { id: 'platform', title: 'Platform', type: FilterType.Menu, options: [all, pc, xbox], defaultValue: all },
  { id: 'tags', title: 'Tags', type: FilterType.MultiSelect, options: [pc, xbox], defaultValue: [] },
  { id: 'online', title: 'Online', type: FilterType.Switch, defaultValue: false },
  { id: 'born', title: 'Born', type: FilterType.Date, defaultValue: null },
];
const [game, platform, tags, online] = filters as [FilterRow, FilterRow, FilterRow, FilterRow];

function makeViewModel() {
  const currentFilter = { game: all, platform: pc, tags: [xbox], online: true, born: pc };
  const updateCurrentFilter = jest.fn<void, Parameters<FilterParams['updateCurrentFilter']>>();
  const viewModel = new FilterViewModel({ currentFilter, filters, updateCurrentFilter });
  const applied = () => {
    viewModel.onApplyClick();
    return updateCurrentFilter.mock.lastCall?.[0];
  };
  return { viewModel, currentFilter, updateCurrentFilter, applied };
}

const navigate = jest.spyOn(NavigationManager, 'navigate').mockImplementation(() => {});
const goBack = jest.spyOn(NavigationManager, 'goBack').mockImplementation(() => {});
/** Chooses on the page that was opened last. */
const save = (value: unknown) => {
  const params = navigate.mock.lastCall?.[2] as { saveTask?(value: unknown): unknown } | undefined;
  return params?.saveTask?.(value);
};

it('hands every change back at once when it is applied, and leaves the filter of the list alone until then', async () => {
  const { viewModel, currentFilter, updateCurrentFilter, applied } = makeViewModel();
  viewModel.onRowClick(platform);
  expect(navigate.mock.lastCall).toMatchObject(['AppStack', 'OptionsSelect', { title: 'Platform', selected: pc }]);
  save(xbox);
  viewModel.onMultiSelectRowClick(tags);
  save([xbox, pc]);
  viewModel.onGameRowClick(game);
  expect(navigate.mock.lastCall).toMatchObject(['AppStack', 'GameSelect', { hasAll: true, selected: all }]);
  await save(pc);
  expect(goBack).toHaveBeenCalledTimes(1);
  viewModel.onToogle(online);

  expect(viewModel.list.map(({ display }) => display)).toEqual(['PC', 'Xbox', 'Xbox, PC', '', 'PC']);
  expect(currentFilter).toEqual({ game: all, platform: pc, tags: [xbox], online: true, born: pc });
  expect(updateCurrentFilter).not.toHaveBeenCalled();
  expect(applied()).toEqual({ game: pc, platform: xbox, tags: [xbox, pc], online: false, born: pc });
});

it('goes back to the defaults of every row', () => {
  const { viewModel, applied } = makeViewModel();
  viewModel.onResetClick();
  expect(applied()).toEqual({ game: all, platform: all, tags: [], online: false, born: null });
});
