import '../startUp';
import * as React from 'react';
import { AppManager } from '../core/app/AppManager';
import { AppService } from '../core/app/AppService';
import { startUpServices } from '../core/app/startUpServices';
import { NavigationManager } from '../core/navigation/NavigationManager';
import { NAV, SHARE_STACK } from '../core/navigation/routeKeys';
import { StackNavigator, type StackScreen } from '../core/navigation/StackNavigator';
import { GlobalStore } from '../core/stores/GlobalStore';
import { stores } from '../core/stores/stores';
import { UserStore } from '../core/stores/UserStore';
import { I18n } from '../core/texts/I18n';
import { delay } from '../core/utils/async';
import { closeSharePage, hasOwnProcess, type SharedItem } from '../platform/shareHost';
import { failureText } from '../ui/list/PagedListView';
import { RootFrame } from '../ui/RootFrame';
import { Black } from './Black';
import { sharedText } from './sharedText';

const SCREENS: Readonly<Record<string, StackScreen>> = {
  [SHARE_STACK.Black]: { screen: Black },
  [SHARE_STACK.ShareTo]: { screen: () => import('./ShareTo').then((m) => m.ShareTo), transition: 'fromBottom' },
};
const OPTIONS = { initialRouteName: SHARE_STACK.Black, isTracked: false };

/** How long a silent server may keep a member waiting before an empty page. */
const PATIENCE_MS = 3000;

/** Time to read why the page closes. */
const FAREWELL_MS = 3000;

/** What opens over another app that shares something: the member posts it to the wall of a club or team. */
export class ShareRoot extends React.Component<SharedItem> {
  private farewell: ReturnType<typeof setTimeout> | undefined;
  private readonly screenProps = { shareContent: sharedText(this.props) };

  componentDidMount() {
    this.start();
  }

  componentWillUnmount() {
    clearTimeout(this.farewell);
    // In one process with the app, the links are the app's.
    if (hasOwnProcess) AppManager.destory();
  }

  private async start() {
    AppManager.showBusyCursor();
    try {
      await stores.init({ isExtension: hasOwnProcess });
      if (UserStore.isLoggedIn()) {
        // Nobody can leave meanwhile. With what an earlier start has stored, the page can go on without an answer.
        const patience = GlobalStore.imageBaseURL ? delay(PATIENCE_MS) : new Promise<void>(() => {});
        await Promise.race([AppService.getRemoteConfig(), patience]);
        await Promise.race([startUpServices().loadMyInterestedGames(), patience]);
        NavigationManager.replace(NAV.ShareStack, SHARE_STACK.ShareTo);
      } else {
        this.leave(signInFirst());
      }
    } catch (error) {
      console.warn('The share page did not start.', error);
      // A refused token has signed the member out.
      this.leave(UserStore.isLoggedIn() ? failureText(error) : signInFirst());
    } finally {
      AppManager.hideBusyCursor();
    }
  }

  private leave(reason: string) {
    AppManager.showToast(reason, FAREWELL_MS);
    this.farewell = setTimeout(closeSharePage, FAREWELL_MS);
  }

  render() {
    return (
      <RootFrame isTransparent>
        <StackNavigator name={NAV.ShareStack} screens={SCREENS} options={OPTIONS} screenProps={this.screenProps} />
      </RootFrame>
    );
  }
}

const signInFirst = () => I18n.t('wall_share_outer_content_error2');
