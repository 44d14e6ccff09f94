import { observer } from 'mobx-react';
import * as React from 'react';
import { StyleSheet, View } from 'react-native';
import type { PagedList } from '../core/lists/PagedList';
import { I18n } from '../core/texts/I18n';
import type { NavBarListView } from '../ui/list/NavBarListView';
import { PagedListView } from '../ui/list/PagedListView';
import { Bone, type SkeletonRow } from '../ui/list/Skeleton';
import { color, space } from '../ui/theme';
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
      skeleton={CardSkeleton}
      emptyText={I18n.t(finder.emptyText)}
      listProps={{ ListHeaderComponent: header }}
    />
  );
});

/** As high as a player's card; three of them fill any phone. */
const CardSkeleton: SkeletonRow = ({ index }) =>
  index < 3 && (
    <View style={styles.skeleton}>
      <Bone width="100%" height={107} />
      <View style={styles.lines}>
        <Bone width={168} height={18} />
        <Bone width={104} height={14} />
        <Bone width="80%" height={14} />
      </View>
    </View>
  );

const styles = StyleSheet.create({
  top: { height: space.l },
  skeleton: { height: 300, marginHorizontal: space.l, marginBottom: space.l, backgroundColor: color.bar },
  lines: { padding: space.l, gap: space.l },
});
