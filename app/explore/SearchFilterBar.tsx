import Search from '@phosphor-icons/core/assets/regular/magnifying-glass.svg';
import Filter from '@phosphor-icons/core/assets/regular/sliders-horizontal.svg';
import { StyleSheet, View } from 'react-native';
import { I18n } from '../core/texts/I18n';
import { BarButton } from '../ui/bars/BarButton';
import { Touchable } from '../ui/buttons/Touchable';
import { Picture } from '../ui/Picture';
import { Text } from '../ui/Text';
import { color, space } from '../ui/theme';
import type { SearchFilterViewModel } from './SearchFilterViewModel';

export const REAL_SEARCH_FILTER_BAR_HEIGHT = 68;

/** Stands on top of a list: the way to its search and to its filter. */
export const SearchFilterBar = ({ viewModel }: { viewModel: SearchFilterViewModel }) => (
  <View style={styles.bar}>
    <Touchable accessibilityRole="search" drawnHeight={36} onPress={viewModel.onSearchClick} style={styles.box}>
      <Picture source={Search} width={18} tint={color.textSecondary} />
      <Text numberOfLines={1} style={styles.placeholder}>
        {viewModel.placeholder}
      </Text>
    </Touchable>
    <BarButton icon={Filter} accessibilityLabel={I18n.t('a11y_filter')} onPress={viewModel.onFilterClick} />
  </View>
);

const styles = StyleSheet.create({
  bar: {
    height: REAL_SEARCH_FILTER_BAR_HEIGHT,
    flexDirection: 'row',
    alignItems: 'center',
    paddingLeft: space.l,
    // The button is wider than its icon.
    paddingRight: space.l - 10,
    gap: space.xs,
  },
  box: {
    flex: 1,
    height: 36,
    flexDirection: 'row',
    alignItems: 'center',
    gap: space.s,
    paddingHorizontal: space.m,
    borderRadius: 5,
    backgroundColor: color.raised,
  },
  placeholder: { flex: 1, fontSize: 16, lineHeight: 22, color: color.placeholder },
});
