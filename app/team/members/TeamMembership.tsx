import { StyleSheet, View } from 'react-native';
import { Page } from '../../core/navigation/Page';
import type { APP_STACK } from '../../core/navigation/routeKeys';
import { I18n } from '../../core/texts/I18n';
import { NavBar } from '../../ui/bars/NavBar';
import { PrimaryButton } from '../../ui/buttons/PrimaryButton';
import { ItemMoreMenu } from '../../ui/list/ItemMoreMenu';
import { PagedListView } from '../../ui/list/PagedListView';
import { RoleLegend } from '../../ui/list/RoleLegend';
import { color, space } from '../../ui/theme';
import { TEAM_ROLES } from './MemberListViewModel';
import type { TeamMemberItemViewModel } from './TeamMemberItemViewModel';
import { type TeamMembershipParams, TeamMembershipViewModel } from './TeamMembershipViewModel';
import { TeamPersonRow } from './TeamPersonRow';

declare module '../../core/navigation/RouteParams' {
  interface RouteParams {
    [APP_STACK.TeamMembership]: TeamMembershipParams;
  }
}

export class TeamMembership extends Page<TeamMembershipParams> {
  private readonly viewModel = new TeamMembershipViewModel(this.params);

  analyze() {
    return 'membership';
  }

  render() {
    const { members, onInviteClicked } = this.viewModel;
    const header = (
      <View style={styles.header}>
        <PrimaryButton
          text={I18n.t('team_info_join_team_btn_invite')}
          onClick={onInviteClicked}
          style={styles.invite}
        />
        <RoleLegend role={TEAM_ROLES} />
      </View>
    );
    return (
      <View style={styles.page}>
        <NavBar title={I18n.t('team_membership')} onBackClick={this.goBack} />
        <PagedListView list={members} renderItem={renderMember} listProps={{ ListHeaderComponent: header }} />
      </View>
    );
  }
}

const renderMember = ({ item }: { item: TeamMemberItemViewModel }) => (
  <TeamPersonRow item={item} role={item.role} menu={<ItemMoreMenu options={item.menuOptions} />} />
);

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: color.page },
  header: { gap: space.m, padding: space.l, paddingBottom: space.m },
  invite: { height: 44 },
});
