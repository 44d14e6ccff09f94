import MessageActive from '@phosphor-icons/core/assets/fill/chat-circle-dots-fill.svg';
import ExploreActive from '@phosphor-icons/core/assets/fill/compass-fill.svg';
import HomeActive from '@phosphor-icons/core/assets/fill/house-fill.svg';
import MeActive from '@phosphor-icons/core/assets/fill/user-circle-fill.svg';
import Message from '@phosphor-icons/core/assets/regular/chat-circle-dots.svg';
import Explore from '@phosphor-icons/core/assets/regular/compass.svg';
import Home from '@phosphor-icons/core/assets/regular/house.svg';
import Me from '@phosphor-icons/core/assets/regular/user-circle.svg';
import { computed } from 'mobx';
import { observer } from 'mobx-react';
import { StyleSheet, View } from 'react-native';
import NewPost from '../assets/main/new_post.svg';
import { AppManager } from '../core/app/AppManager';
import { startUpServices } from '../core/app/startUpServices';
import type { AppEvent } from '../core/events/AppEvent';
import { Event } from '../core/events/Event';
import type { ScreenComponentProps } from '../core/navigation/BaseScreen';
import { openPage } from '../core/navigation/openPage';
import { APP_STACK, MAIN_TAB, type MainTab } from '../core/navigation/routeKeys';
import { TabNavigator } from '../core/navigation/TabNavigator';
import { TabsPage } from '../core/navigation/TabsPage';
import { GlobalStore } from '../core/stores/GlobalStore';
import { I18n } from '../core/texts/I18n';
import { decideByDirection, type ScrollHideProps, withScrollHide } from '../ui/bars/withScrollHide';
import { MainTabBar, TAB_BAR_HEIGHT, type TabButton } from './MainTabBar';
import './lateStartUp';

interface Params {
  /** The tab that is shown first, and its parameters. */
  initTab?: MainTab;
  initParams?: object;
}

declare module '../core/navigation/RouteParams' {
  interface RouteParams {
    [APP_STACK.Main]: Params;
  }
}

const NEW_POST = 'NewPost';

const screens = {
  [MAIN_TAB.Home]: { screen: () => import('../home/feed/Home').then((m) => m.Home) },
  [MAIN_TAB.ExploreMore]: { screen: () => import('../explore/main/ExploreMore').then((m) => m.ExploreMore) },
  [MAIN_TAB.Message]: { screen: () => import('../chat/inbox/Message').then((m) => m.Message) },
  [MAIN_TAB.Me]: { screen: () => import('../me/main/Me').then((m) => m.Me) },
};

/** The inbox hides the conversations of whoever is blocked, and of a team that was left. */
function changesInbox(event: AppEvent): boolean {
  const { AddBlock, RemoveBlock } = Event.Block;
  if (event instanceof AddBlock || event instanceof RemoveBlock) return event.payload.ref !== 'story';
  return event instanceof Event.Team.Leave || event instanceof Event.Team.DisbandTeam;
}

/** The four main tabs of a signed-in member, with the bar that switches them and opens the post editor. */
@observer
class MainScreen extends TabsPage<Params, unknown, ScreenComponentProps & ScrollHideProps> {
  updateBadgePromise: Promise<void> | null = null;

  constructor(props: ScreenComponentProps & ScrollHideProps) {
    super(props, MAIN_TAB.Home, { observeAppStateChanges: true });
    const listener = (event: AppEvent) => {
      if (changesInbox(event)) void startUpServices().updateChatUnreadCount();
    };
    this.setEventBusListeners([Event.Block, Event.Team].map((category) => ({ category, listener })));
  }

  @computed get tabs(): TabButton[] {
    return [
      { id: MAIN_TAB.Home, label: I18n.t('home_header_title_copy'), inActive: Home, active: HomeActive },
      { id: MAIN_TAB.ExploreMore, label: I18n.t('social_header_explore'), inActive: Explore, active: ExploreActive },
      { id: NEW_POST, label: I18n.t('a11y_new_post'), inActive: NewPost, active: NewPost },
      {
        id: MAIN_TAB.Message,
        label: I18n.t('main_tab_chat_message'),
        inActive: Message,
        active: MessageActive,
        redDot: GlobalStore.chatUnreadCount !== 0,
      },
      { id: MAIN_TAB.Me, label: I18n.t('a11y_me'), inActive: Me, active: MeActive },
    ];
  }

  /** On the main tabs the back button leaves the app. */
  onBackPressed = () => false;

  /** The tabs name themselves. */
  analyze() {
    return null;
  }

  onForeground() {
    this.refreshBadge();
  }

  onBackground() {
    this.refreshBadge();
  }

  private async refreshBadge() {
    this.updateBadgePromise ??= AppManager.updateBadge();
    await this.updateBadgePromise;
    this.updateBadgePromise = null;
  }

  _onTabClick = (id: string) => {
    if (id === NEW_POST) {
      this._createPost();
      return;
    }
    this.props.initAnimate();
    this.showTab(id);
  };

  _createPost = async () => {
    const { newMemberPost } = await import('../wall/editor/newMemberPost');
    openPage(APP_STACK.NewPost, { viewModel: newMemberPost() });
  };

  render() {
    const { onScroll, onScrollEnd, initAnimate, translateY } = this.props;
    return (
      <View style={styles.page}>
        {/* Before the tabs: whoever comes by the keyboard would have to pass all of an endless feed. */}
        <MainTabBar tabs={this.tabs} active={this.currentTab} translateY={translateY} onTabClick={this._onTabClick} />
        <View style={styles.tabs}>
          <TabNavigator
            {...this.tabNavigator}
            screens={screens}
            screenProps={{ onScroll, onScrollEnd, initMainAnimate: initAnimate }}
          />
        </View>
      </View>
    );
  }
}

const styles = StyleSheet.create({
  page: { flex: 1 },
  tabs: { flex: 1, marginBottom: TAB_BAR_HEIGHT },
});

export const Main = withScrollHide(MainScreen, 0, decideByDirection);
