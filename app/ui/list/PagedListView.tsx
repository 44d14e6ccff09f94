import { observer } from 'mobx-react';
import * as React from 'react';
import { type LayoutChangeEvent, StyleSheet, View } from 'react-native';
import { AppManager } from '../../core/app/AppManager';
import type { PagedList } from '../../core/lists/PagedList';
import { HttpError } from '../../core/requests/errors';
import { I18n } from '../../core/texts/I18n';
import { BusyIndicator } from '../bars/BusyIndicator';
import { OutlineButton } from '../buttons/OutlineButton';
import { color } from '../theme';
import { ListNotice } from './ListNotice';
import { LIST_FOOTER_HEIGHT, NavBarListView, type NavBarListViewProps } from './NavBarListView';
import { MemberSkeleton, Skeleton, type SkeletonRow } from './Skeleton';

type StateProps<Row extends { id: string | number }> = {
  list: PagedList<Row>;
  /** The shape of a row, shown until the first ones are here. */
  skeleton?: SkeletonRow;
  /** What a list says that has nothing to show. */
  emptyText?: string;
};

export type PagedListViewProps<Row extends { id: string | number }> = StateProps<Row> &
  Omit<NavBarListViewProps<Row>, 'list' | 'loading' | 'refreshing' | 'onRefresh'> & {
    ref?: React.Ref<NavBarListView<Row>>;
  };

/** Reads a list page by page, and shows it in all its states: on its way, empty, failed, and with more to come. */
export const PagedListView = observer(function PagedListView<Row extends { id: string | number }>({
  list,
  skeleton,
  emptyText,
  listProps,
  ...props
}: PagedListViewProps<Row>) {
  React.useEffect(() => {
    list.start();
  }, [list]);
  const refresh = async () => {
    await list.refresh();
    // The rows of before are still there, and say nothing of it.
    if (list.failure && list.rows.length > 0) AppManager.showToast(failureText(list.failure));
  };
  return (
    <NavBarListView
      keyExtractor={list.keyOf}
      {...props}
      list={list.rows}
      refreshing={list.refreshing}
      onRefresh={refresh}
      listProps={{
        onEndReached: list.rows.length > 0 ? list.more : undefined,
        ListEmptyComponent: (
          <View style={styles.room}>
            <EmptyList {...{ list, skeleton, emptyText }} />
          </View>
        ),
        ListFooterComponent: list.rows.length > 0 ? <RestOfWindow list={list} /> : null,
        ListFooterComponentStyle: styles.room,
        ...listProps,
      }}
    />
  );
});

/** What stands in place of the rows, also on pages that show more than a list: skeleton, nothing there, or failed. */
export const EmptyList = observer(function EmptyList<Row extends { id: string | number }>({
  list,
  skeleton = MemberSkeleton,
  emptyText = I18n.t('player_card_data_no_data'),
}: StateProps<Row>) {
  const { failure, isComplete, isStopped, restart, more } = list;
  if (failure) {
    return <ListNotice picture={failed} text={failureText(failure)} buttonText={retry()} onClick={restart} />;
  }
  if (!isComplete && !isStopped) return <Skeleton row={skeleton} />;
  // Stopped: page after page held nothing that is shown.
  const buttonText = isStopped ? I18n.t('btn_more') : undefined;
  return <ListNotice picture={noData} text={emptyText} buttonText={buttonText} onClick={more} />;
});

/**
 * What the rows leave of the window, with the footer at its top. A list whose rows don't fill the window is never scrolled to
 * its end, so it goes on by itself.
 */
function RestOfWindow<Row extends { id: string | number }>({ list }: { list: PagedList<Row> }) {
  const goOn = ({ nativeEvent }: LayoutChangeEvent) => {
    if (nativeEvent.layout.height > LIST_FOOTER_HEIGHT + 1) list.more();
  };
  return (
    <View onLayout={goOn} style={styles.room}>
      <PagedListFooter list={list} />
    </View>
  );
}

/** Stands under the rows. As high in every state: a list takes a change of its length for a new end, and would ask again and again. */
export const PagedListFooter = observer(function PagedListFooter<Row extends { id: string | number }>({
  list,
}: {
  list: PagedList<Row>;
}) {
  const { loading, refreshing, isStopped, failure, more } = list;
  return (
    <View style={styles.footer}>
      {loading && !refreshing && <BusyIndicator color={color.text} />}
      {isStopped && (
        <OutlineButton text={failure ? retry() : I18n.t('btn_more')} onClick={more} style={styles.button} />
      )}
    </View>
  );
});

const retry = () => I18n.t('oobe_no_network_found_retry');

/** A server out of reach is named: the member can do something about it. */
export const failureText = (failure: unknown) =>
  failure instanceof HttpError ? I18n.t('oobe_no_network_found') : AppManager.errorText(failure);

const noData = require('../../assets/list/no_data.png');
const failed = require('../../assets/list/failed.png');

const styles = StyleSheet.create({
  room: { flexGrow: 1 },
  footer: { height: LIST_FOOTER_HEIGHT, alignItems: 'center', justifyContent: 'center' },
  button: { minWidth: 120, height: 36 },
});
