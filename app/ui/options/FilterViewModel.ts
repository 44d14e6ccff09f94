import { action, computed, observableRef } from 'mobx';
import { NavigationManager } from '../../core/navigation/NavigationManager';
import { openPage } from '../../core/navigation/openPage';
import { APP_STACK, NAV } from '../../core/navigation/routeKeys';
import type { GameEntry, GameOption, GameSelectParams } from './GameSelectViewModel';
import type { Option } from './Option';
import type { OptionsMultiSelectParams } from './OptionsMultiSelect';
import type { OptionsSelectParams } from './OptionsSelect';

export const FilterType = {
  Date: 'date',
  Tag: 'tag',
  Menu: 'menu',
  Slider: 'slider',
  MultiSelect: 'multiSelect',
  Switch: 'switch',
  Game: 'game',
} as const;
export type FilterType = (typeof FilterType)[keyof typeof FilterType];

export type FilterValue = Option | readonly Option[] | boolean | null | undefined;

export type CurrentFilter = Readonly<Record<string, FilterValue>>;

export interface FilterRow {
  /** Key of the row's value in the filter. */
  id: string;
  title: string;
  type: FilterType;
  options?: readonly (Option | GameOption)[];
  defaultValue?: FilterValue;
  /** Reported when the row is tapped. */
  analyze?: string;
}

export interface ShownFilterRow extends FilterRow {
  value: FilterValue;
  /** What the row says about its value. */
  display: string;
}

export interface FilterParams {
  currentFilter: CurrentFilter;
  filters: readonly FilterRow[];
  updateCurrentFilter: (filter: Record<string, FilterValue>) => void;
}

declare module '../../core/navigation/RouteParams' {
  interface RouteParams {
    [APP_STACK.Filter]: FilterParams;
  }
}

const isList = (value: FilterValue): value is readonly Option[] => Array.isArray(value);

function displayOf(value: FilterValue): string {
  if (isList(value)) return value.map(({ name }) => name).join(', ');
  return (typeof value === 'object' && value?.name) || '';
}

/** Edits a copy of a list's filter; the list gets it back only when the member applies it. */
export class FilterViewModel {
  @observableRef accessor currentFilter: CurrentFilter;
  @observableRef accessor rows: readonly FilterRow[];
  readonly updateCurrentFilter: FilterParams['updateCurrentFilter'];

  constructor({ currentFilter, filters, updateCurrentFilter }: FilterParams) {
    this.currentFilter = copy(currentFilter);
    this.rows = filters;
    this.updateCurrentFilter = updateCurrentFilter;
  }

  @computed get list(): ShownFilterRow[] {
    return this.rows.map((row) => {
      const value = this.currentFilter[row.id];
      return { ...row, value, display: displayOf(value) };
    });
  }

  @action private set(id: string, value: FilterValue) {
    this.currentFilter = { ...this.currentFilter, [id]: value };
  }

  onApplyClick = () => this.updateCurrentFilter(copy(this.currentFilter));

  onRowClick = ({ id, title, options = [] }: FilterRow) => {
    const params: OptionsSelectParams = {
      title,
      optionsTask: async () => options as readonly Option[],
      selected: this.currentFilter[id] as Option | null | undefined,
      saveTask: (option) => this.set(id, option),
    };
    openPage(APP_STACK.OptionsSelect, params);
  };

  onGameRowClick = ({ id, options = [] }: FilterRow) => {
    const params: GameSelectParams = {
      options: options as readonly GameOption[],
      hasAll: true,
      selected: this.currentFilter[id] as GameEntry | null | undefined,
      saveTask: async (entry) => {
        this.set(id, entry);
        await NavigationManager.whenSettled(NAV.AppStack);
        NavigationManager.goBack();
      },
    };
    openPage(APP_STACK.GameSelect, params);
  };

  onMultiSelectRowClick = ({ id, title, options = [] }: FilterRow) => {
    const params: OptionsMultiSelectParams = {
      title,
      optionsTask: async () => options as readonly Option[],
      selected: this.currentFilter[id] as readonly Option[] | null | undefined,
      saveTask: (chosen) => this.set(id, chosen),
    };
    openPage(APP_STACK.OptionsMultiSelect, params);
  };

  onToogle = ({ id }: FilterRow) => this.set(id, !this.currentFilter[id]);

  @action onResetClick = () => {
    const defaults = Object.fromEntries(this.rows.map(({ id, defaultValue }) => [id, defaultValue]));
    this.currentFilter = copy({ ...this.currentFilter, ...defaults });
  };
}

/** Lists are copied too. Options themselves are never changed, and may carry pictures that can't be copied. */
function copy(filter: CurrentFilter): Record<string, FilterValue> {
  return Object.fromEntries(Object.entries(filter).map(([id, value]) => [id, isList(value) ? [...value] : value]));
}
