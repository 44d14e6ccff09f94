import Right from '@phosphor-icons/core/assets/regular/caret-right.svg';
import Close from '@phosphor-icons/core/assets/regular/x.svg';
import { observer } from 'mobx-react';
import type * as React from 'react';
import { FlatList, StyleSheet, View } from 'react-native';
import { ScreenTracker } from '../../core/analytics/ScreenTracker';
import { NavigationManager } from '../../core/navigation/NavigationManager';
import { Page } from '../../core/navigation/Page';
import { NAV } from '../../core/navigation/routeKeys';
import { I18n } from '../../core/texts/I18n';
import { PrimaryButton } from '../buttons/PrimaryButton';
import { Toggle } from '../buttons/Toggle';
import { Touchable } from '../buttons/Touchable';
import { Picture } from '../Picture';
import { Text } from '../Text';
import { color, space, TOUCH_SIZE } from '../theme';
import { type FilterParams, type FilterRow, FilterType, FilterViewModel, type ShownFilterRow } from './FilterViewModel';

/** Sets the filter of a list, row by row. Only Apply hands it back. */
@observer
export class Filter extends Page<FilterParams> {
  private readonly viewModel = new FilterViewModel(this.params);

  private readonly operations: Partial<Record<FilterType, (row: FilterRow) => void>> = {
    [FilterType.Menu]: this.viewModel.onRowClick,
    [FilterType.MultiSelect]: this.viewModel.onMultiSelectRowClick,
    [FilterType.Game]: this.viewModel.onGameRowClick,
    [FilterType.Switch]: this.viewModel.onToogle,
  };

  analyze() {
    return 'filter';
  }

  private onRowPress = async (row: FilterRow) => {
    if (typeof row.analyze === 'string') await ScreenTracker.send(row.analyze);
    this.operations[row.type]?.(row);
  };

  private apply = async () => {
    this.viewModel.onApplyClick();
    await NavigationManager.whenSettled(NAV.AppStack);
    this.goBack();
  };

  private renderRow = ({ item }: { item: ShownFilterRow }) => <Row row={item} onPress={this.onRowPress} />;

  render() {
    const { list, onResetClick } = this.viewModel;
    return (
      <View style={styles.page}>
        <FlatList
          data={list.filter(({ type }) => this.operations[type])}
          keyExtractor={rowKey}
          renderItem={this.renderRow}
          ListHeaderComponent={
            <Touchable accessibilityLabel={I18n.t('btn_close')} onPress={() => this.goBack()} style={styles.close}>
              <Picture source={Close} width={20} />
            </Touchable>
          }
          ListFooterComponent={
            <Line onPress={onResetClick}>
              <Text style={styles.value}>{I18n.t('social_team_list_filter_reset')}</Text>
            </Line>
          }
          contentContainerStyle={styles.content}
        />
        <View style={styles.apply}>
          <PrimaryButton
            text={I18n.t('apply_selected')}
            fontStyle={styles.applyText}
            onClick={this.apply}
            style={styles.applyButton}
          />
        </View>
      </View>
    );
  }
}

const rowKey = ({ id }: FilterRow) => id;

function Row({ row, onPress }: { row: ShownFilterRow; onPress: (row: FilterRow) => void }) {
  if (row.type === FilterType.Switch) {
    const enable = !!row.value;
    return (
      <Line accessibilityRole="switch" accessibilityState={{ checked: enable }} onPress={() => onPress(row)}>
        <Text numberOfLines={1} style={[styles.value, styles.fill]}>
          {row.title}
        </Text>
        <Toggle enable={enable} size="middle" />
      </Line>
    );
  }
  return (
    <Line onPress={() => onPress(row)}>
      <View style={styles.fill}>
        <Text numberOfLines={1} style={styles.title}>
          {row.title}
        </Text>
        <Text numberOfLines={1} style={styles.value}>
          {row.display || ' '}
        </Text>
      </View>
      <Picture source={Right} width={16} tint={color.textSecondary} />
    </Line>
  );
}

function Line(props: React.ComponentProps<typeof Touchable>) {
  return <Touchable {...props} style={styles.row} />;
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: color.page },
  // The last row can be scrolled clear of the button over it.
  content: { paddingBottom: 44 + 2 * space.xxl },
  close: { width: 52, height: TOUCH_SIZE, marginBottom: space.xl, alignItems: 'center', justifyContent: 'center' },
  row: {
    height: 57,
    marginHorizontal: space.l,
    paddingRight: 2,
    flexDirection: 'row',
    alignItems: 'center',
    gap: space.m,
    borderBottomWidth: 1,
    borderBottomColor: color.divider,
  },
  fill: { flex: 1 },
  title: { fontSize: 12, lineHeight: 16, color: color.textSecondary },
  // An empty value keeps its line.
  value: { fontSize: 16, lineHeight: 22, minHeight: 22 },
  apply: { position: 'absolute', left: space.l, right: space.l, bottom: space.xxl },
  applyButton: { height: 44 },
  applyText: { fontSize: 16 },
});
