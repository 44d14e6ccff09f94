import { StyleSheet, View } from 'react-native';
import { Page } from '../../core/navigation/Page';
import type { APP_STACK } from '../../core/navigation/routeKeys';
import { NavBar } from '../../ui/bars/NavBar';
import { PagedListView } from '../../ui/list/PagedListView';
import { color } from '../../ui/theme';
import type { RepTeamInvitationItemViewModel } from './RepTeamInvitationItemViewModel';
import { InvitationRow, MemberRequestRow } from './RequestRows';
import type { TeamMemberRequestItemViewModel } from './TeamMemberRequestItemViewModel';
import { ItemType, type RequestRow, TeamRequestListViewModel } from './TeamRequestListViewModel';

// biome-ignore lint/suspicious/noExplicitAny: the page shows lists of either kind of row
type TeamSettingMoreParams = { viewModel: TeamRequestListViewModel<any> };

declare module '../../core/navigation/RouteParams' {
  interface RouteParams {
    [APP_STACK.TeamSettingMore]: TeamSettingMoreParams;
  }
}

const nothing = async () => ({ rows: [], pages: 0 });

/** All requests of one kind that those who run a team have to answer. */
export class TeamSettingMore extends Page<TeamSettingMoreParams> {
  private readonly viewModel = this.params.viewModel ?? new TeamRequestListViewModel({}, nothing);

  onScreenPop() {
    super.onScreenPop();
    this.viewModel.onGoBack();
  }

  render() {
    const { title, requests, itemType } = this.viewModel;
    return (
      <View style={styles.page}>
        <NavBar title={title} onBackClick={this.goBack} />
        <PagedListView list={requests} renderItem={itemType === ItemType.Member ? renderRequest : renderInvitation} />
      </View>
    );
  }
}

const renderRequest = ({ item }: { item: RequestRow }) => (
  <MemberRequestRow item={item as TeamMemberRequestItemViewModel} />
);
const renderInvitation = ({ item }: { item: RequestRow }) => (
  <InvitationRow item={item as RepTeamInvitationItemViewModel} />
);

const styles = StyleSheet.create({ page: { flex: 1, backgroundColor: color.page } });
