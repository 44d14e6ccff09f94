import { observer } from 'mobx-react';
import * as React from 'react';
import { StyleSheet, View } from 'react-native';
import type { PagedList } from '../core/lists/PagedList';
import { I18n } from '../core/texts/I18n';
import type { NavBarListView } from '../ui/list/NavBarListView';
import { PagedListView } from '../ui/list/PagedListView';
import { TALL_ROWS } from '../ui/list/tallRows';
import { space } from '../ui/theme';
import type { Finder, Found } from './Finder';

type Props<Card extends Found> = {
  finder: Finder<Card>;
  cards: PagedList<Card>;
  searchText?: string;
  /** Stands above the first card and scrolls away with it. */
  header?: React.ReactElement;
  ref?: React.Ref<NavBarListView<Card>>;
};

/** The cards of one kind, in a tab of Explore and on the page of its search. */
export const ExploreCards = observer(function ExploreCards<Card extends Found>({
  finder,
  cards,
  searchText = '',
  header = <View style={styles.top} />,
  ref,
}: Props<Card>) {
  const renderCard = React.useCallback(
    ({ item }: { item: Card }) => finder.drawCard(item, searchText),
    [finder, searchText],
  );
  return (
    <PagedListView
      ref={ref}
      list={cards}
      renderItem={renderCard}
      skeleton={finder.skeleton}
      emptyText={I18n.t(finder.emptyText)}
      listProps={{ ...TALL_ROWS, ListHeaderComponent: header }}
    />
  );
});

const styles = StyleSheet.create({
  top: { height: space.l },
});
