import { observer } from 'mobx-react';
import * as React from 'react';
import { StyleSheet, View } from 'react-native';
import type { PagedList } from '../core/lists/PagedList';
import type { ScreenComponentProps, ScreenListener } from '../core/navigation/BaseScreen';
import { TabPage } from '../core/navigation/TabPage';
import type { ScrollScreenProps } from '../ui/bars/withScrollHide';
import type { NavBarListView } from '../ui/list/NavBarListView';
import { PagedListView, type PagedListViewProps } from '../ui/list/PagedListView';
import { color } from '../ui/theme';

type Listed = { id: string | number };

interface ListTabParams<Row extends Listed> extends Pick<PagedListViewProps<Row>, 'renderItem' | 'skeleton'> {
  list: PagedList<Row>;
  /** The tab's word in the paths that analytics gets. */
  segment: string;
  listeners?: ScreenListener[];
}

/** From the page around the tabs, whose header lies over them. */
export interface ListTabScreenProps extends ScrollScreenProps {
  topInset: number;
}

/** A tab that holds one list and nothing else; `listTab` makes it. */
@observer
class ListTab<Row extends Listed> extends TabPage<ListTabParams<Row>, ListTabScreenProps> {
  private readonly tab = this.params;
  private readonly view = React.createRef<NavBarListView<Row>>();

  constructor(props: ScreenComponentProps) {
    super(props);
    this.setEventBusListeners(this.tab.listeners ?? []);
  }

  analyze() {
    return this.tab.segment;
  }

  onScreenEnter() {
    super.onScreenEnter();
    if (this.isTappedAgain) this.view.current?.scrollToOffset(0, true);
  }

  render() {
    const { list, renderItem, skeleton } = this.tab;
    const { topInset, onScroll, onScrollEnd } = this.screenProps;
    return (
      <View style={styles.page}>
        <PagedListView
          ref={this.view}
          list={list}
          renderItem={renderItem}
          skeleton={skeleton}
          progressViewOffset={topInset}
          listProps={{
            onScroll,
            onScrollEndDrag: onScrollEnd,
            onMomentumScrollEnd: onScrollEnd,
            contentContainerStyle: { paddingTop: topInset },
          }}
        />
      </View>
    );
  }
}

export const listTab = <Row extends Listed>(params: ListTabParams<Row>) => ({ screen: ListTab, params });

const styles = StyleSheet.create({ page: { flex: 1, backgroundColor: color.page } });
