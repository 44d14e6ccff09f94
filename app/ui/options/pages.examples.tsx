import { Image } from 'expo-image';
import { observableRef, runInAction } from 'mobx';
import { observer } from 'mobx-react';
import * as React from 'react';
import { ScrollView, View } from 'react-native';
import { BaseScreen, type ScreenComponentProps } from '../../core/navigation/BaseScreen';
import { NavigationManager } from '../../core/navigation/NavigationManager';
import { APP_STACK, NAV } from '../../core/navigation/routeKeys';
import { StackNavigator } from '../../core/navigation/StackNavigator';
import { ValidatorFactory, ValidatorType } from '../../core/validators/ValidatorFactory';
import type { CoverCroppingParams } from '../cover/CoverCropping';
import { withModalCard } from '../dialog/withModalCard';
import { FormBlocks } from '../form/FormBlocks';
import { FormPageScreen } from '../form/FormPageScreen';
import { InputField } from '../input/InputField';
import { toValidationResult } from '../input/validation';
import { withBackHandler } from '../popup/backHandlers';
import { Portal } from '../popup/Portal';
import { Text } from '../Text';
import { color, type } from '../theme';
import { type CurrentFilter, type FilterParams, FilterType } from './FilterViewModel';
import type { GameSelectParams } from './GameSelectViewModel';
import type { InputContentParams } from './InputContentViewModel';
import type { Option } from './Option';
import type { OptionsMultiSelectParams } from './OptionsMultiSelect';
import type { OptionsSelectParams } from './OptionsSelect';

const { Nav, Picker, TagPicker } = FormBlocks;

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

const PHOTOS = ['indigo', 'teal', 'crimson'].map((colour, id) => {
  const picture = `<svg xmlns="http://www.w3.org/2000/svg" width="800" height="600" viewBox="0 0 8 6"><rect width="8" height="6" fill="${colour}"/><circle cx="4" cy="3" r="2" fill="white"/></svg>`;
  const address = `data:image/svg+xml;utf8,${picture}`;
  return { id, coverUrl: address, imageUrl: address };
});

class Choices {
  @observableRef accessor value = {
    platform: null as Option | null,
    country: null as Option | null,
    languages: [] as Option[],
    game: null as Option | null,
    about: '',
    cover: '',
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
      draftKey: 'example',
      updateText: (about) => this.set({ about }),
    } satisfies InputContentParams);

  private showPhotos = () => open(APP_STACK.PhotoList, { viewModel: { photoList: PHOTOS }, index: 2 });

  private cutCover = () =>
    open(APP_STACK.CoverCropping, {
      cover: { uri: PHOTOS[0]?.imageUrl },
      completeFunction: (cover) => this.set({ cover }),
    } satisfies CoverCroppingParams);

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
    const { platform, country, languages: spoken, game, about, cover } = this.choices.value;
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
        {row('Profile', undefined, () => open('Profile', {}))}
        {row('Photos', 'From the third', this.showPhotos)}
        {row('Cover', undefined, this.cutCover)}
        {cover !== '' && <Image source={cover} accessibilityLabel="Cut cover" style={{ aspectRatio: 1128 / 198 }} />}
      </ScrollView>
    );
  }
}

const nameRules = ValidatorFactory.get(ValidatorType.Username);
const checkName = (text: string) => toValidationResult(nameRules.validate(text));

const Hint = withBackHandler(
  withModalCard(
    ({ text }: { text: string }) => <Text style={{ ...type.body, padding: 24 }}>{text}</Text>,
    null,
    null,
    null,
    {
      backgroundColor: color.card,
    },
  ),
);

/** A hint over a tray over a page: Back closes one after the other. */
function Profile(props: ScreenComponentProps) {
  const page = React.useRef<FormPageScreen>(null);
  const [name, setName] = React.useState('');
  const [tags, setTags] = React.useState<readonly Option[]>([]);
  const [hint, setHint] = React.useState<string | null>(null);
  const goBack = () => page.current?.goBack();
  const closeHint = () => setHint(null);
  return (
    <FormPageScreen
      {...props}
      ref={page}
      pageProps={{ style: { flex: 1, backgroundColor: color.page } }}
      navBarProps={{ title: 'Profile', onBackClick: goBack }}
      onBackPressed={() => {
        goBack();
        return true;
      }}
    >
      <View style={{ padding: 16 }}>
        <InputField
          textLeft
          placeholder="Username"
          toolTipTitle="Your name needs"
          value={name}
          onChange={setName}
          validator={checkName}
        />
      </View>
      <TagPicker
        id="profile-languages"
        title="Spoken languages"
        trayTitle="Spoken languages"
        options={languages}
        tags={tags}
        onTagsChanged={(chosen) => {
          setTags(chosen);
          setHint('Others find you by your languages.');
        }}
      />
      {hint && (
        // Mounted with the hint, it lies over the tray that was opened before.
        <Portal name="profile-hint">
          <Hint key="profile-hint" enable text={hint} onClose={closeHint} onMaskClick={closeHint} />
        </Portal>
      )}
    </FormPageScreen>
  );
}

const screens = {
  Form: { screen: () => Form },
  Profile: { screen: () => Profile },
  [APP_STACK.OptionsSelect]: { screen: () => import('./OptionsSelect').then((m) => m.OptionsSelect) },
  [APP_STACK.OptionsMultiSelect]: { screen: () => import('./OptionsMultiSelect').then((m) => m.OptionsMultiSelect) },
  [APP_STACK.GameSelect]: { screen: () => import('./GameSelect').then((m) => m.GameSelect) },
  [APP_STACK.Filter]: { screen: () => import('./Filter').then((m) => m.Filter) },
  [APP_STACK.PhotoList]: { screen: () => import('../photo/PhotoList').then((m) => m.PhotoList) },
  [APP_STACK.Photo]: { screen: () => import('../photo/Photo').then((m) => m.Photo) },
  [APP_STACK.CoverCropping]: { screen: () => import('../cover/CoverCropping').then((m) => m.CoverCropping) },
  [APP_STACK.InputContent]: { screen: () => import('./InputContent').then((m) => m.InputContent) },
};

const Pages = () => <StackNavigator name={NAV.AppStack} screens={screens} options={{ initialRouteName: 'Form' }} />;

export default [{ name: 'A form and the pages it asks', height: 640, render: () => <Pages /> }];
