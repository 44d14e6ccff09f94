import { StyleSheet, View } from 'react-native';
import { ROLE } from '../../core/constants/socialConstants';
import { Event } from '../../core/events/Event';
import { Page } from '../../core/navigation/Page';
import type { APP_STACK } from '../../core/navigation/routeKeys';
import { I18n } from '../../core/texts/I18n';
import { TeamPersonRow } from '../../team/members/TeamPersonRow';
import { NavBar } from '../../ui/bars/NavBar';
import { PrimaryButton } from '../../ui/buttons/PrimaryButton';
import { ItemMoreMenu } from '../../ui/list/ItemMoreMenu';
import { PagedListView } from '../../ui/list/PagedListView';
import { RoleLegend } from '../../ui/list/RoleLegend';
import { color, space } from '../../ui/theme';
import { type ClubMembershipParams, ClubMembershipViewModel } from './ClubMembershipViewModel';
import type { ClubMemberViewModel } from './ClubMemberViewModel';

declare module '../../core/navigation/RouteParams' {
  interface RouteParams {
    [APP_STACK.ClubMembership]: ClubMembershipParams;
  }
}

const CLUB_ROLES = [
  { key: ROLE.Owner, name: 'me_menu_my_connection_role_owner' },
  { key: ROLE.Admin, name: 'me_menu_my_connection_role_admin' },
  { key: ROLE.Judge, name: 'me_menu_my_connection_role_judge' },
];

export class ClubMembership extends Page<ClubMembershipParams> {
  private readonly viewModel = new ClubMembershipViewModel(this.params);

  constructor(props: ClubMembership['props']) {
    super(props);
    this.addEventBusListener({ category: Event.Club, listener: this.viewModel.onClubEvent });
  }

  analyze() {
    return 'membership';
  }

  render() {
    const { members, onInviteClicked } = this.viewModel;
    return (
      <View style={styles.page}>
        <NavBar title={I18n.t('team_membership')} onBackClick={this.goBack} />
        <PagedListView
          list={members}
          renderItem={renderMember}
          listProps={{
            ListHeaderComponent: (
              <View style={styles.head}>
                <PrimaryButton
                  text={I18n.t('team_info_join_team_btn_invite')}
                  onClick={onInviteClicked}
                  style={styles.invite}
                />
                <RoleLegend role={CLUB_ROLES} />
              </View>
            ),
          }}
        />
      </View>
    );
  }
}

const renderMember = ({ item }: { item: ClubMemberViewModel }) => (
  <TeamPersonRow
    item={item}
    role={item.role}
    menu={item.menuOptions.length > 0 && <ItemMoreMenu options={item.menuOptions} />}
  />
);

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: color.page },
  head: { gap: space.l, padding: space.l },
  invite: { height: 44 },
});
