import { StyleSheet, View } from 'react-native';
import { Page } from '../../core/navigation/Page';
import { I18n } from '../../core/texts/I18n';
import { NavBar } from '../../ui/bars/NavBar';
import { PagedListView } from '../../ui/list/PagedListView';
import { color } from '../../ui/theme';
import type { NotificationEntry } from '../NotificationEntry';
import { NotificationItem, NotificationSkeleton } from '../NotificationItem';
import { NotificationListViewModel } from './NotificationListViewModel';

/** What has happened around the member, the newest first. */
export class Notification extends Page {
  private readonly viewModel = new NotificationListViewModel();

  analyze() {
    return 'notification';
  }

  onScreenEnter() {
    const isReturn = !this._firstEnter;
    super.onScreenEnter();
    if (isReturn) void this.viewModel.onReturn();
  }

  render() {
    return (
      <View style={styles.page}>
        <NavBar title={I18n.t('notification_tab_notification')} onBackClick={this.goBack} />
        <PagedListView
          list={this.viewModel.notifications}
          renderItem={renderNotification}
          skeleton={NotificationSkeleton}
        />
      </View>
    );
  }
}

const renderNotification = ({ item }: { item: NotificationEntry }) => <NotificationItem item={item} />;

const styles = StyleSheet.create({ page: { flex: 1, backgroundColor: color.page } });
