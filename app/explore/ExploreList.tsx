import * as React from 'react';
import { StyleSheet, View } from 'react-native';
import type { ScreenComponentProps } from '../core/navigation/BaseScreen';
import { TabPage } from '../core/navigation/TabPage';
import { NAV_BAR_HEIGHT } from '../ui/bars/TopTabHeader';
import type { NavBarListView } from '../ui/list/NavBarListView';
import { color } from '../ui/theme';
import { ExploreCards } from './ExploreCards';
import { ExploreListViewModel } from './ExploreListViewModel';
import type { Finder, Found } from './Finder';
import { SearchFilterBar } from './SearchFilterBar';

/** The base of the tabs of Explore, each of which lists one kind of thing. */
export class ExploreList<Card extends Found> extends TabPage {
  readonly viewModel: ExploreListViewModel<Card>;
  private readonly list = React.createRef<NavBarListView<Card>>();

  constructor(props: ScreenComponentProps, finder: Finder<Card>) {
    super(props);
    this.viewModel = new ExploreListViewModel(finder);
    this.setEventBusListeners(this.viewModel.eventBusListeners);
  }

  analyze() {
    return this.viewModel.finder.name;
  }

  onScreenEnter() {
    super.onScreenEnter();
    this.viewModel.onEnter();
    if (this.isTappedAgain) this.list.current?.scrollToOffset(0, true);
  }

  render() {
    const { finder, cards, searchFilterViewModel } = this.viewModel;
    return (
      <View style={styles.page}>
        <ExploreCards
          ref={this.list}
          finder={finder}
          cards={cards}
          header={<SearchFilterBar viewModel={searchFilterViewModel} />}
        />
      </View>
    );
  }
}

const styles = StyleSheet.create({
  page: { flex: 1, paddingTop: NAV_BAR_HEIGHT, backgroundColor: color.page },
});
