import MessageActive from '@phosphor-icons/core/assets/fill/chat-circle-dots-fill.svg';
import ExploreActive from '@phosphor-icons/core/assets/fill/compass-fill.svg';
import HomeActive from '@phosphor-icons/core/assets/fill/house-fill.svg';
import MeActive from '@phosphor-icons/core/assets/fill/user-circle-fill.svg';
import Message from '@phosphor-icons/core/assets/regular/chat-circle-dots.svg';
import Explore from '@phosphor-icons/core/assets/regular/compass.svg';
import Home from '@phosphor-icons/core/assets/regular/house.svg';
import Me from '@phosphor-icons/core/assets/regular/user-circle.svg';
import { action, computed, observable } from 'mobx';
import { observer } from 'mobx-react';
import { StyleSheet, View } from 'react-native';
import NewPost from '../assets/main/new_post.svg';
import { AppManager } from '../core/app/AppManager';
import { BaseScreen, type ScreenComponentProps } from '../core/navigation/BaseScreen';
import { NavigationManager } from '../core/navigation/NavigationManager';
import type { NavigatorState, RouteRecord } from '../core/navigation/RouteRecord';
import { APP_STACK, MAIN_TAB, type MainTab, NAV } from '../core/navigation/routeKeys';
import { TabNavigator } from '../core/navigation/TabNavigator';
import { GlobalStore } from '../core/stores/GlobalStore';
import { I18n } from '../core/texts/I18n';
import { decideByDirection, type ScrollHideProps, withScrollHide } from '../ui/bars/withScrollHide';
import { MainTabBar, TAB_BAR_HEIGHT, type TabButton } from './MainTabBar';
import './registerRows';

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

const emptyTab = (title: string) => ({ screen: () => import('./EmptyTab').then((m) => m.EmptyTab), params: { title } });

const screens = {
  [MAIN_TAB.Home]: emptyTab('home_header_title_copy'),
  [MAIN_TAB.ExploreMore]: emptyTab('social_header_explore'),
  [MAIN_TAB.Message]: emptyTab('main_tab_chat_message'),
  [MAIN_TAB.Me]: { screen: () => import('../me/Me').then((m) => m.Me) },
};

/** The four main tabs of a signed-in member, with the bar that switches them and opens the post editor. */
@observer
class MainScreen extends BaseScreen<Params, unknown, ScreenComponentProps & ScrollHideProps> {
  @observable accessor currentTab: string = this.params.initTab ?? MAIN_TAB.Home;
  curScreen: RouteRecord | null = null;
  firstEnter = true;
  updateBadgePromise: Promise<void> | null = null;

  constructor(props: ScreenComponentProps & ScrollHideProps) {
    super(props, { observeAppStateChanges: true });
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

  onScreenEnter() {
    super.onScreenEnter();
    // The tabs enter their first one by themselves.
    if (!this.firstEnter) this.curScreen?.onScreenEnter?.();
    this.firstEnter = false;
  }

  /** Asked for again, perhaps with another tab. */
  onNewParams({ initTab, initParams }: Partial<Params>) {
    if (!initTab) return;
    // The tabs enter the one they switch to by themselves, also when this page is only just coming back.
    this.firstEnter = NavigationManager.getNavigator(NAV.AppStack)?.isNavigating ?? false;
    NavigationManager.navigate(NAV.MainTab, initTab, { scrollToTop: null, ...initParams });
  }

  onScreenLeave() {
    super.onScreenLeave();
    this.curScreen?.onScreenLeave?.();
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

  @action _onTabClick = (id: string) => {
    if (id === NEW_POST) {
      this._createPost();
      return;
    }
    this.props.initAnimate();
    // A tap on the open tab takes its list to the top.
    const scrollToTop = id === this.currentTab ? Date.now() : null;
    this.currentTab = id;
    NavigationManager.navigate(NAV.MainTab, id, { scrollToTop });
  };

  @action _currentState = ({ routes, index }: NavigatorState) => {
    this.curScreen = routes[index] ?? null;
    if (this.curScreen) this.currentTab = this.curScreen.routeName;
  };

  _createPost = () => NavigationManager.navigate(NAV.AppStack, APP_STACK.NewPost);

  render() {
    const { onScroll, onScrollEnd, initAnimate, translateY } = this.props;
    return (
      <View style={styles.page}>
        <View style={styles.tabs}>
          <TabNavigator
            name={NAV.MainTab}
            screens={screens}
            options={{
              initialRouteName: this.params.initTab ?? MAIN_TAB.Home,
              initialRouteParams: this.params.initParams,
              animationEnabled: false,
              swipeEnabled: false,
            }}
            currentState={this._currentState}
            screenProps={{ onScroll, onScrollEnd, initMainAnimate: initAnimate }}
          />
        </View>
        <MainTabBar tabs={this.tabs} active={this.currentTab} translateY={translateY} onTabClick={this._onTabClick} />
      </View>
    );
  }
}

const styles = StyleSheet.create({
  page: { flex: 1 },
  tabs: { flex: 1, marginBottom: TAB_BAR_HEIGHT },
});

export const Main = withScrollHide(MainScreen, 0, decideByDirection);
