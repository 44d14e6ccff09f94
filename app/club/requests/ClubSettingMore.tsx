import { StyleSheet, View } from 'react-native';
import { Event } from '../../core/events/Event';
import { Page } from '../../core/navigation/Page';
import type { APP_STACK } from '../../core/navigation/routeKeys';
import { I18n } from '../../core/texts/I18n';
import { NavBar } from '../../ui/bars/NavBar';
import { PagedListView } from '../../ui/list/PagedListView';
import { color } from '../../ui/theme';
import { ClubMemberRequestListViewModel } from './ClubMemberRequestListViewModel';
import { ClubMemberRequestRow } from './ClubMemberRequestRow';
import type { ClubMemberRequestViewModel } from './ClubMemberRequestViewModel';

type ClubSettingMoreParams = { clubId: string | number };

declare module '../../core/navigation/RouteParams' {
  interface RouteParams {
    [APP_STACK.ClubSettingMore]: ClubSettingMoreParams;
  }
}

/** The whole list of those who want to join a club. */
export class ClubSettingMore extends Page<ClubSettingMoreParams> {
  private readonly viewModel = new ClubMemberRequestListViewModel(this.params.clubId);

  constructor(props: ClubSettingMore['props']) {
    super(props);
    this.addEventBusListener({ category: Event.Club, listener: this.viewModel.onClubEvent });
  }

  /** The settings have told of it. */
  protected reportEnter() {}

  render() {
    return (
      <View style={styles.page}>
        <NavBar title={I18n.t('team_member_request')} onBackClick={this.goBack} />
        <PagedListView list={this.viewModel.requests} renderItem={renderRequest} />
      </View>
    );
  }
}

const renderRequest = ({ item }: { item: ClubMemberRequestViewModel }) => <ClubMemberRequestRow item={item} />;

const styles = StyleSheet.create({ page: { flex: 1, backgroundColor: color.page } });
