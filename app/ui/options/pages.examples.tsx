import { observableRef, runInAction } from 'mobx';
import { observer } from 'mobx-react';
import { ScrollView } from 'react-native';
import { BaseScreen } from '../../core/navigation/BaseScreen';
import { NavigationManager } from '../../core/navigation/NavigationManager';
import { APP_STACK, NAV } from '../../core/navigation/routeKeys';
import { StackNavigator } from '../../core/navigation/StackNavigator';
import { GlobalStore } from '../../core/stores/GlobalStore';
import { FormBlocks } from '../form/FormBlocks';
import { color } from '../theme';
import { type CurrentFilter, type FilterParams, FilterType } from './FilterViewModel';
import type { GameSelectParams } from './GameSelectViewModel';
import type { InputContentParams } from './InputContentViewModel';
import type { Option } from './Option';
import type { OptionsMultiSelectParams } from './OptionsMultiSelect';
import type { OptionsSelectParams } from './OptionsSelect';

const { Nav, Picker } = FormBlocks;

const toOptions = (names: readonly string[]): Option[] => names.map((name, ID) => ({ ID, name }));
const countries = toOptions(['Deutschland', 'Japan', 'Qatar', 'Tanzania', 'Taiwan', 'United Kingdom', 'Österreich']);
const languages = toOptions(['English', 'Deutsch', '日本語', 'Português (Brasil)']);
const all = { ID: '-1', name: 'All', cover: 'games/all/cover' };
const games = [
  all,
  ...['Dota', 'Rota Racing', '9 Lives', 'Valley of the Fallen Dragon Kings', 'Apex', 'ドラゴン'].map((name) => ({
    ID: name,
    name,
    cover: `games/${encodeURIComponent(name)}/cover`,
  })),
];

const filters: FilterParams['filters'] = [
  { id: 'game', title: 'Game', type: FilterType.Game, options: games, defaultValue: all },
  { id: 'country', title: 'Country', type: FilterType.Menu, options: [all, ...countries], defaultValue: all },
  { id: 'languages', title: 'Languages', type: FilterType.MultiSelect, options: languages, defaultValue: [] },
  { id: 'online', title: 'Online now', type: FilterType.Switch, defaultValue: false },
];

class Choices {
  @observableRef accessor value = {
    platform: null as Option | null,
    country: null as Option | null,
    languages: [] as Option[],
    game: null as Option | null,
    about: '',
  };
  @observableRef accessor filter: CurrentFilter = { game: all, country: all, languages: [], online: false };
}

const open = (routeName: string, params: object) => NavigationManager.navigate(NAV.AppStack, routeName, params);

/** A form whose answers come from the pages of this folder. */
@observer
class Form extends BaseScreen {
  private readonly choices = new Choices();

  private set = (change: Partial<Choices['value']>) =>
    runInAction(() => {
      this.choices.value = { ...this.choices.value, ...change };
    });

  private chooseCountry = () =>
    open(APP_STACK.OptionsSelect, {
      title: 'Country',
      enableFilter: true,
      optionsTask: async () => countries,
      selected: this.choices.value.country,
      saveTask: (country) => this.set({ country }),
    } satisfies OptionsSelectParams);

  private chooseLanguages = () =>
    open(APP_STACK.OptionsMultiSelect, {
      title: 'Languages',
      enableFilter: true,
      optionsTask: async () => languages,
      selected: this.choices.value.languages,
      saveTask: (chosen) => this.set({ languages: chosen }),
    } satisfies OptionsMultiSelectParams);

  private chooseGame = () =>
    open(APP_STACK.GameSelect, {
      options: games,
      selected: this.choices.value.game,
      saveTask: (game) => this.set({ game }),
      onNextPress: () => NavigationManager.goBack(),
    } satisfies GameSelectParams);

  private write = () =>
    open(APP_STACK.InputContent, {
      title: 'About me',
      placeHolder: 'Tell the others who you are',
      maxLength: 300,
      text: this.choices.value.about,
      updateText: (about) => this.set({ about }),
    } satisfies InputContentParams);

  private editFilter = () =>
    open(APP_STACK.Filter, {
      filters,
      currentFilter: this.choices.filter,
      updateCurrentFilter: (filter) =>
        runInAction(() => {
          this.choices.filter = filter;
        }),
    } satisfies FilterParams);

  render() {
    const { platform, country, languages: spoken, game, about } = this.choices.value;
    const { game: filterGame, country: filterCountry, online } = this.choices.filter as Record<string, Option>;
    const summary = [filterGame?.name, filterCountry?.name, online && 'online'].filter(Boolean).join(', ');
    const row = (title: string, text: string | undefined, onPress: () => void) => (
      <Nav title={title} text={text} clickable underline={16} touchProps={{ onPress }} />
    );
    return (
      <ScrollView style={{ backgroundColor: color.page }}>
        <Picker
          id="page-platform"
          title="Platform"
          options={languages}
          selected={platform}
          onSelected={(chosen) => this.set({ platform: chosen })}
        />
        {row('Country', country?.name, this.chooseCountry)}
        {row('Languages', spoken.map(({ name }) => name).join(', '), this.chooseLanguages)}
        {row('Game', game?.name, this.chooseGame)}
        {row('About me', about, this.write)}
        {row('Filter', summary, this.editFilter)}
      </ScrollView>
    );
  }
}

const screens = {
  Form: { screen: () => Form },
  [APP_STACK.OptionsSelect]: { screen: () => import('./OptionsSelect').then((m) => m.OptionsSelect) },
  [APP_STACK.OptionsMultiSelect]: { screen: () => import('./OptionsMultiSelect').then((m) => m.OptionsMultiSelect) },
  [APP_STACK.GameSelect]: { screen: () => import('./GameSelect').then((m) => m.GameSelect) },
  [APP_STACK.Filter]: { screen: () => import('./Filter').then((m) => m.Filter) },
  [APP_STACK.InputContent]: { screen: () => import('./InputContent').then((m) => m.InputContent) },
};

function Pages() {
  // Covers have addresses only once the server has told where its pictures lie.
  if (!GlobalStore.imageBaseURL) {
    runInAction(() => {
      GlobalStore.imageBaseURL = '/images';
    });
  }
  return <StackNavigator name={NAV.AppStack} screens={screens} options={{ initialRouteName: 'Form' }} />;
}

export default [{ name: 'A form and the pages it asks', height: 640, render: () => <Pages /> }];
