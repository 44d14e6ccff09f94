import * as React from 'react';
import { StyleSheet, View } from 'react-native';
import { AppManager } from '../core/app/AppManager';
import { AppService } from '../core/app/AppService';
import type { Toast } from '../core/app/appState';
import { startUpServices } from '../core/app/startUpServices';
import { stores } from '../core/stores/stores';
import { UserStore } from '../core/stores/UserStore';
import { I18n } from '../core/texts/I18n';
import { BusyLayer } from '../ui/popup/BusyLayer';
import { PortalHost, PortalProvider } from '../ui/popup/Portal';
import { ToastLayer } from '../ui/popup/ToastLayer';
import { color } from '../ui/theme';
import '../startUp';

/** What other apps share to. It knows who is signed in; the page that posts to a wall comes with the share extension. */
export class ShareRoot extends React.Component<object, { toast: Toast | null }> {
  state = { toast: null };

  async componentDidMount() {
    AppManager.showBusyCursor();
    try {
      await stores.init({ isExtension: true });
      if (!UserStore.isLoggedIn()) {
        const text = I18n.t('wall_share_outer_content_error2');
        this.setState({ toast: { text, kind: 'bottom', duration: 3000 } });
        return;
      }
      await AppService.getRemoteConfig();
      await startUpServices().loadMyInterestedGames();
    } catch (error) {
      console.warn('The share extension started without everything it needs.', error);
    } finally {
      AppManager.hideBusyCursor();
    }
  }

  componentWillUnmount() {
    AppManager.destory();
  }

  render() {
    return (
      <PortalProvider shouldAddRootHost={false}>
        <View style={styles.page}>
          <PortalHost />
        </View>
        <ToastLayer toast={this.state.toast} onClose={() => this.setState({ toast: null })} />
        <BusyLayer />
      </PortalProvider>
    );
  }
}

const styles = StyleSheet.create({ page: { flex: 1, backgroundColor: color.page } });
