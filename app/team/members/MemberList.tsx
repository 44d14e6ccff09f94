import { StyleSheet, View } from 'react-native';
import { Page } from '../../core/navigation/Page';
import type { APP_STACK } from '../../core/navigation/routeKeys';
import { I18n } from '../../core/texts/I18n';
import { NavBar } from '../../ui/bars/NavBar';
import { PagedListView } from '../../ui/list/PagedListView';
import { RoleLegend } from '../../ui/list/RoleLegend';
import { color, space } from '../../ui/theme';
import { MemberListViewModel, TEAM_ROLES } from './MemberListViewModel';
import type { TeamMemberItemViewModel } from './TeamMemberItemViewModel';
import { TeamPersonRow } from './TeamPersonRow';

type MemberListParams = { teamId: string | number };

declare module '../../core/navigation/RouteParams' {
  interface RouteParams {
    [APP_STACK.MemberList]: MemberListParams;
  }
}

/** Who belongs to a team, for everybody to see. */
export class MemberList extends Page<MemberListParams> {
  private readonly viewModel = new MemberListViewModel(this.params.teamId);

  render() {
    return (
      <View style={styles.page}>
        <NavBar title={I18n.t('team_info_member_list_title')} onBackClick={this.goBack} />
        <PagedListView
          list={this.viewModel.members}
          renderItem={renderMember}
          listProps={{ ListHeaderComponent: <RoleLegend role={TEAM_ROLES} style={styles.legend} /> }}
        />
      </View>
    );
  }
}

const renderMember = ({ item }: { item: TeamMemberItemViewModel }) => (
  <TeamPersonRow item={item} role={item.iconRole} />
);

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: color.page },
  legend: { paddingVertical: space.m, paddingHorizontal: space.l },
});
