import Chosen from '@phosphor-icons/core/assets/fill/radio-button-fill.svg';
import Clear from '@phosphor-icons/core/assets/fill/x-circle-fill.svg';
import Other from '@phosphor-icons/core/assets/regular/circle.svg';
import Search from '@phosphor-icons/core/assets/regular/magnifying-glass.svg';
import { observer } from 'mobx-react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { Page } from '../../core/navigation/Page';
import type { APP_STACK } from '../../core/navigation/routeKeys';
import { format } from '../../core/texts/format';
import { I18n } from '../../core/texts/I18n';
import { Avatar } from '../../ui/avatar/Avatar';
import { NavBar } from '../../ui/bars/NavBar';
import { ScreenBackground } from '../../ui/bars/ScreenBackground';
import { DividerLine } from '../../ui/buttons/DividerLine';
import { HighlightText } from '../../ui/buttons/HighlightText';
import { Touchable } from '../../ui/buttons/Touchable';
import { NoMatchResult } from '../../ui/list/NoMatchResult';
import { Picture } from '../../ui/Picture';
import { Text, TextInput } from '../../ui/Text';
import { color, noFocusRing, space, type } from '../../ui/theme';

export interface FilterOption {
  ID: string | number;
  name: string;
  logoImageUri?: string | null;
}

/** Holds the search and the filter; the page only shows them. */
export interface FilterSelectViewModel {
  readonly currentFilter: { id: string; title: string; placeholder: string; value: FilterOption };
  readonly searchText: string;
  /** Those whose names hold the keyword. */
  readonly searchResults: readonly FilterOption[];
  onSearchTextChange(text: string): void;
  clearSearch(): void;
  onFilterChange(id: string, option: FilterOption): void;
}

type TournamentFilterSelectParams = {
  viewModel: FilterSelectViewModel;
  /** True after a pick; not called for the way back. */
  onActivityResult?: (changed: boolean) => void;
};

declare module '../../core/navigation/RouteParams' {
  interface RouteParams {
    [APP_STACK.TournamentFilterSelect]: TournamentFilterSelectParams;
  }
}

/** Finds one value for a filter of tournaments. Nothing leads here yet. */
@observer
export class TournamentFilterSelect extends Page<TournamentFilterSelectParams> {
  private readonly viewModel = this.params.viewModel;

  onScreenPop() {
    super.onScreenPop();
    this.viewModel.clearSearch();
  }

  private choose = (option: FilterOption) => {
    this.viewModel.onFilterChange(this.viewModel.currentFilter.id, option);
    this.params.onActivityResult?.(true);
    this.goBack();
  };

  render() {
    const { currentFilter, searchText, searchResults, onSearchTextChange } = this.viewModel;
    const { title, placeholder, value } = currentFilter;
    return (
      <View style={styles.page}>
        <ScreenBackground />
        <NavBar title={title} onBackClick={this.goBack} />
        <View style={styles.search}>
          <Picture source={Search} width={18} tint={color.textSecondary} />
          <TextInput
            value={searchText}
            placeholder={placeholder}
            accessibilityLabel={placeholder}
            onChangeText={(text) => onSearchTextChange.call(this.viewModel, text)}
            autoCorrect={false}
            style={styles.input}
          />
          {searchText !== '' && (
            <Touchable
              accessibilityLabel={I18n.t('a11y_clear')}
              drawnWidth={20}
              drawnHeight={20}
              onPress={() => this.viewModel.clearSearch()}
            >
              <Picture source={Clear} width={20} tint={color.textSecondary} />
            </Touchable>
          )}
        </View>
        <Text style={styles.count}>
          {format(I18n.t('me_coach_office_worktable_income_items'), searchResults.length)}
        </Text>
        <DividerLine />
        {searchResults.length > 0 ? (
          <ScrollView keyboardShouldPersistTaps="handled">
            {searchResults.map((option) => (
              <OptionRow
                key={option.ID}
                option={option}
                isChosen={option.ID === value.ID}
                searchText={searchText}
                onClick={() => this.choose(option)}
              />
            ))}
          </ScrollView>
        ) : (
          <NoMatchResult text={I18n.t('no_data_team_search')} />
        )}
      </View>
    );
  }
}

type OptionRowProps = { option: FilterOption; isChosen: boolean; searchText: string; onClick: () => void };

const OptionRow = ({ option: { name, logoImageUri }, isChosen, searchText, onClick }: OptionRowProps) => (
  <>
    <Touchable
      accessibilityRole="radio"
      accessibilityState={{ checked: isChosen }}
      accessibilityLabel={name}
      activeOpacity={0.7}
      onPress={onClick}
      style={styles.option}
    >
      <Picture source={isChosen ? Chosen : Other} width={18} tint={isChosen ? color.link : color.textSecondary} />
      {logoImageUri && <Avatar isTeam gradient source={{ uri: logoImageUri }} style={styles.logo} />}
      <View style={styles.nameRoom}>
        <HighlightText name={name} searchText={searchText} style={styles.name} />
      </View>
    </Touchable>
    <DividerLine />
  </>
);

const styles = StyleSheet.create({
  page: { flex: 1 },
  search: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: space.s,
    marginHorizontal: 18,
    marginVertical: space.m,
    paddingHorizontal: space.m,
    borderWidth: 1,
    borderColor: color.text,
    borderRadius: 5,
  },
  input: { flex: 1, minHeight: 44, fontSize: 16, ...noFocusRing },
  count: { ...type.body, marginHorizontal: 18, marginBottom: space.s, color: color.textSecondary },
  option: {
    minHeight: 58,
    flexDirection: 'row',
    alignItems: 'center',
    gap: space.l,
    paddingHorizontal: 18,
    paddingVertical: space.s,
  },
  logo: { width: 42, height: 42 },
  nameRoom: { flex: 1 },
  name: { fontSize: 18, lineHeight: 24 },
});
