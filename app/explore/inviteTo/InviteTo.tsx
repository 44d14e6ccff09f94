import { observer } from 'mobx-react';
import { StyleSheet, View } from 'react-native';
import { CONNECT_TYPE } from '../../core/constants/socialConstants';
import type { ScreenComponentProps } from '../../core/navigation/BaseScreen';
import { type APP_STACK, INVITE_TO_TAB } from '../../core/navigation/routeKeys';
import { TabNavigator } from '../../core/navigation/TabNavigator';
import { TabsPage, type TabsParams } from '../../core/navigation/TabsPage';
import { I18n } from '../../core/texts/I18n';
import type { ConnectType } from '../../member/connections/connectionsApi';
import { NAV_BAR_HEIGHT, TabNavBar, TOP_NAV_BAR_HEIGHT } from '../../ui/bars/TabNavBar';
import { type ScrollHideProps, withScrollHide } from '../../ui/bars/withScrollHide';
import { PrimaryButton } from '../../ui/buttons/PrimaryButton';
import { color } from '../../ui/theme';
import { ConnectionRow, ConnectionSkeleton } from '../ConnectionRow';
import { listTab } from '../ListTab';
import { type InvitedMember, type InviteTargetItem, inviteTargets } from './InviteTargetItem';

type InviteToParams = TabsParams & { invitee: InvitedMember };

declare module '../../core/navigation/RouteParams' {
  interface RouteParams {
    [APP_STACK.InviteTo]: InviteToParams;
  }
}

type Props = ScreenComponentProps & ScrollHideProps;

/** Asks a member into one's own clubs and teams. */
@observer
class InviteToScreen extends TabsPage<InviteToParams, unknown, Props> {
  private readonly screens = {
    [INVITE_TO_TAB.MyClub]: this.targetsTab(CONNECT_TYPE.CLUB, 'myClub'),
    [INVITE_TO_TAB.MyTeam]: this.targetsTab(CONNECT_TYPE.TEAM, 'myTeam'),
  };

  constructor(props: Props) {
    super(props, INVITE_TO_TAB.MyClub);
  }

  analyze() {
    return 'inviteTo';
  }

  private targetsTab(type: ConnectType, segment: string) {
    const list = inviteTargets(type, this.params.invitee);
    return listTab({ list, segment, renderItem: renderTarget, skeleton: ConnectionSkeleton });
  }

  private onTabClick = (tab: string) => {
    this.props.initAnimate();
    this.showTab(tab);
  };

  render() {
    const { onScroll, onScrollEnd, translateY } = this.props;
    const tabs = [
      { id: INVITE_TO_TAB.MyClub, title: I18n.t('explore_invite_to_my_club') },
      { id: INVITE_TO_TAB.MyTeam, title: I18n.t('explore_invite_to_my_team') },
    ];
    return (
      <View style={styles.page}>
        <TabNavigator
          {...this.tabNavigator}
          topTab
          screens={this.screens}
          screenProps={{ onScroll, onScrollEnd, topInset: TOP_INSET }}
        />
        <TabNavBar
          title={I18n.t('explore_invite_to')}
          tabs={tabs}
          active={this.currentTab}
          onTabClick={this.onTabClick}
          onBackClick={this.goBack}
          translateY={translateY}
        />
      </View>
    );
  }
}

const renderTarget = ({ item }: { item: InviteTargetItem }) => (
  <ConnectionRow
    connection={item}
    action={
      <PrimaryButton
        text={item.statusText}
        disabled={!item.invitable}
        onClick={item.onInviteClick}
        style={styles.button}
      />
    }
  />
);

const TOP_INSET = NAV_BAR_HEIGHT + 31;

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: color.page },
  button: { flexGrow: 0, minWidth: 111 },
});

/** The title gives way while a list scrolls; the tabs stay. */
export const InviteTo = withScrollHide(InviteToScreen, -TOP_NAV_BAR_HEIGHT);
