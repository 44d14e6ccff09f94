import type * as React from 'react';
import { StyleSheet, View } from 'react-native';
import type { PagedList } from '../../core/lists/PagedList';
import { NAV_BAR_HEIGHT } from '../../ui/bars/TabNavBar';
import type { ScrollScreenProps } from '../../ui/bars/withScrollHide';
import type { NavBarListView } from '../../ui/list/NavBarListView';
import { PagedListView } from '../../ui/list/PagedListView';
import { color } from '../../ui/theme';
import { StickerPackSkeleton } from './StickerPackRow';
import type { StickerPackViewModel } from './StickerPackViewModel';

export type PackListHandle = NavBarListView<StickerPackViewModel>;

type StickerPackListViewProps = ScrollScreenProps & {
  ref: React.Ref<PackListHandle>;
  list: PagedList<StickerPackViewModel>;
  renderItem: (row: { item: StickerPackViewModel }) => React.ReactElement;
};

/** The packs of a tab, which begin under the page's bar and move it. */
export const StickerPackListView = ({ onScroll, onScrollEnd, ...props }: StickerPackListViewProps) => (
  <View style={styles.page}>
    <PagedListView
      {...props}
      skeleton={StickerPackSkeleton}
      progressViewOffset={NAV_BAR_HEIGHT}
      listProps={{
        onScroll,
        onScrollEndDrag: onScrollEnd,
        onMomentumScrollEnd: onScrollEnd,
        contentContainerStyle: styles.content,
      }}
    />
  </View>
);

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: color.page },
  content: { paddingTop: NAV_BAR_HEIGHT },
});
