import { AppService } from '../core/app/AppService';
import { GameRegistry } from '../core/games/GameRegistry';
import { I18n } from '../core/texts/I18n';
import { type CurrentFilter, type FilterRow, FilterType, type FilterValue } from '../ui/options/FilterViewModel';
import type { Option } from '../ui/options/Option';

/** The `ID` of a choice that restricts nothing. */
const ALL = '-1';

/** What a request is told of one row of a filter; nothing when all are wanted. */
export function getFilterValue(value: FilterValue, field: 'ID' | 'name' = 'ID'): string | undefined {
  if (!value || typeof value !== 'object' || !('ID' in value) || value.ID === ALL) return undefined;
  return String(value[field]);
}

/** The choices of a row that takes several. */
export const getFilterValues = (value: FilterValue): string[] =>
  Array.isArray(value) ? value.map(({ ID }) => String(ID)) : [];

/** A switch that is off restricts nothing. */
export const isOn = (value: FilterValue): true | undefined => (value === true ? true : undefined);

/** Orders are choices like "member:desc". */
export function getSorting({ sorting }: CurrentFilter): { sortBy: string; order: string } {
  const [sortBy = '', order = ''] = (getFilterValue(sorting) ?? '').split(':');
  return { sortBy, order };
}

type Row = Omit<FilterRow, 'type' | 'defaultValue'>;

/** A row from which one thing is chosen, the first one unless said otherwise. */
export const menuRow = (row: Row & { options: readonly Option[] }, defaultId?: string): FilterRow => ({
  ...row,
  type: FilterType.Menu,
  defaultValue: row.options.find(({ ID }) => ID === defaultId) ?? row.options[0],
});

/** The order of a list: pairs of a sort id and the key of its text. */
export const sortingRow = (defaultId: string, sortings: readonly (readonly [id: string, text: string])[]) =>
  menuRow(
    {
      id: 'sorting',
      title: I18n.t('filter_sorting'),
      options: sortings.map(([ID, text]) => ({ ID, name: I18n.t(text) })),
      analyze: 'sorting',
    },
    defaultId,
  );

export function gameRow(analyze = 'games'): FilterRow {
  const options = GameRegistry.gameOptions.map(({ code, name, cover }) => ({ ID: code, name, cover }));
  const title = I18n.t('player_card_games');
  return { id: 'game', title, type: FilterType.Game, options, defaultValue: options[0], analyze };
}

export const languageRow = () =>
  menuRow({
    id: 'language',
    title: I18n.t('filter_language'),
    options: AppService.languageOptions.map(({ code, name }) => ({ ID: code ?? ALL, name })),
    analyze: 'language',
  });

export const platformRow = () =>
  menuRow({
    id: 'platform',
    title: I18n.t('me_playercard_platform'),
    options: GameRegistry.allPlatformOptions,
    analyze: 'platform',
  });

/** Plays to win, or for fun. The row's `id` is its word in analytics too. */
export const goalRow = (id: string, title: string) =>
  menuRow({
    id,
    title: I18n.t(title),
    options: [
      { ID: ALL, name: I18n.t('all') },
      { ID: 'leisure', name: I18n.t('social_create_basic_info_leisure') },
      { ID: 'competitive', name: I18n.t('social_create_basic_info_competitive') },
    ],
    analyze: id,
  });

export const regionRow = () =>
  menuRow({
    id: 'region',
    title: I18n.t('social_create_club_region'),
    options: [{ ID: ALL, name: I18n.t('all') }, ...AppService.countryOptions],
    analyze: 'region',
  });

export const timezoneRow = () =>
  menuRow({
    id: 'timezone',
    title: I18n.t('social_create_basic_info_team_timezone'),
    options: AppService.timezoneOptions,
    analyze: 'timezone',
  });

export const switchRow = (id: string, title: string, defaultValue = false): FilterRow => ({
  id,
  title: I18n.t(title),
  type: FilterType.Switch,
  defaultValue,
});
