import Chat from '@phosphor-icons/core/assets/regular/chat-circle.svg';
import { observer } from 'mobx-react';
import { StyleSheet, View } from 'react-native';
import { CONNECT_TYPE, PAGE_SIZE } from '../../core/constants/socialConstants';
import { Event } from '../../core/events/Event';
import type { ScreenComponentProps } from '../../core/navigation/BaseScreen';
import { openPage } from '../../core/navigation/openPage';
import { Page } from '../../core/navigation/Page';
import { APP_STACK } from '../../core/navigation/routeKeys';
import { I18n } from '../../core/texts/I18n';
import { MemberService } from '../../member/MemberService';
import type { ConnectionViewModel } from '../../player/ConnectionViewModel';
import { NavBar } from '../../ui/bars/NavBar';
import { PrimaryButton } from '../../ui/buttons/PrimaryButton';
import { SquareButton } from '../../ui/buttons/SquareButton';
import { CountText } from '../../ui/CountText';
import { PagedListView } from '../../ui/list/PagedListView';
import { RowSkeleton } from '../../ui/list/Skeleton';
import { Picture } from '../../ui/Picture';
import { Text } from '../../ui/Text';
import { color, radius, space, type } from '../../ui/theme';
import { ConnectionList } from '../ConnectionList';
import { ConnectionRow } from '../ConnectionRow';

declare module '../../core/navigation/RouteParams' {
  interface RouteParams {
    [APP_STACK.MyConnections]: { memberId?: number };
  }
}

/** The signed-in member's own clubs and teams, and the way to new ones. */
@observer
export class MyConnections extends Page {
  private readonly connections: ConnectionList;

  constructor(props: ScreenComponentProps) {
    super(props);
    const { memberID = 0 } = MemberService.myProfile;
    this.connections = new ConnectionList(memberID, (page) =>
      MemberService.queryRecentConnections(memberID, PAGE_SIZE.CONNECTION_LIST, page),
    );
    const listener = this.connections.onEvent;
    this.setEventBusListeners([Event.Team, Event.Club, Event.Block].map((category) => ({ category, listener })));
  }

  analyze() {
    return 'myConnection';
  }

  private create(page: typeof APP_STACK.ClubCreate | typeof APP_STACK.TeamCreate) {
    const onActivityResult = (isCreated: boolean) => {
      if (isCreated) this.connections.restart();
    };
    openPage(page, { onActivityResult });
  }

  onCreateClubPress = () => this.create(APP_STACK.ClubCreate);
  onCreateTeamPress = () => this.create(APP_STACK.TeamCreate);

  render() {
    return (
      <View style={styles.page}>
        <NavBar title={I18n.t('me_menu_my_connection')} onBackClick={this.goBack} />
        <View style={styles.buttons}>
          <PrimaryButton
            text={`+ ${I18n.t('social_create_club_title')}`}
            onClick={this.onCreateClubPress}
            style={styles.button}
            fontStyle={styles.buttonText}
          />
          <PrimaryButton
            text={`+ ${I18n.t('social_create_team')}`}
            onClick={this.onCreateTeamPress}
            style={styles.button}
            fontStyle={styles.buttonText}
          />
        </View>
        <PagedListView list={this.connections} renderItem={renderConnection} skeleton={ConnectionSkeleton} />
      </View>
    );
  }
}

const renderConnection = ({ item }: { item: ConnectionViewModel }) => (
  <ConnectionRow
    connection={item}
    action={
      <SquareButton
        icon={Chat}
        accessibilityLabel={I18n.t('a11y_chat')}
        disabled={item.isChatDisabled}
        onPress={item.onChatClick}
      />
    }
  >
    <Text numberOfLines={1} style={styles.role}>
      {I18n.t('me_menu_my_connection_role')} {item.role}
    </Text>
    {item.type === CONNECT_TYPE.CLUB ? (
      <View style={styles.counts}>
        <CountText
          text={I18n.t('social_club_featured_club_followers')}
          count={item.followers ?? 0}
          style={type.small}
        />
        <CountText text={I18n.t('social_club_featured_club_members')} count={item.members ?? 0} style={type.small} />
      </View>
    ) : (
      <View style={styles.gameName}>
        {item.gameIcon && <Picture source={{ uri: item.gameIcon }} width={14} style={styles.gameIcon} />}
        <Text numberOfLines={1} style={styles.game}>
          {item.gameName}
        </Text>
      </View>
    )}
  </ConnectionRow>
);

const ConnectionSkeleton = () => <RowSkeleton height={91} picture={40} gap={space.l} />;

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: color.page },
  buttons: { flexDirection: 'row', gap: space.s, padding: space.l, backgroundColor: color.bar },
  // Russian needs every point on a narrow phone.
  button: { flex: 1, height: 44, paddingHorizontal: space.xs },
  buttonText: { fontSize: 16 },
  role: type.body,
  counts: { flexDirection: 'row', flexWrap: 'wrap', columnGap: space.m },
  gameName: { flexDirection: 'row', alignItems: 'center', gap: space.xs },
  gameIcon: { borderRadius: radius.round },
  game: { ...type.small, flexShrink: 1, color: color.textSecondary },
});
