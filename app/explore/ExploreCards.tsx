import { observer } from 'mobx-react';
import * as React from 'react';
import { StyleSheet, View } from 'react-native';
import type { PagedList } from '../core/lists/PagedList';
import { I18n } from '../core/texts/I18n';
import type { NavBarListView } from '../ui/list/NavBarListView';
import { PagedListView } from '../ui/list/PagedListView';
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
      listProps={{ ...ROWS, ListHeaderComponent: header }}
    />
  );
});

/** Cards are tall: so many fill any phone, and each one that is mounted with them never goes again. */
const ROWS = { initialNumToRender: 4, maxToRenderPerBatch: 2 };

const styles = StyleSheet.create({
  top: { height: space.l },
});
