import './startUp';
import { observer } from 'mobx-react';
import * as React from 'react';
import { Platform, StatusBar, StyleSheet, View, type ViewStyle } from 'react-native';
import { SafeAreaProvider, SafeAreaView } from 'react-native-safe-area-context';
import { AppManager } from './core/app/AppManager';
import { NavigationManager } from './core/navigation/NavigationManager';
import { APP_STACK, NAV } from './core/navigation/routeKeys';
import { StackNavigator } from './core/navigation/StackNavigator';
import { GlobalStore } from './core/stores/GlobalStore';
import type { Prompt } from './core/stores/Prompt';
import { stepBackWithBrowser } from './platform/backButton';
import { GestureRoot } from './platform/GestureRoot';
import { KeyboardProvider } from './platform/keyboard';
import { launchLink } from './platform/links';
import { routes } from './routes';
import { ConfirmDialog } from './ui/dialog/ConfirmDialog';
import { ActionSheet } from './ui/popup/ActionSheet';
import { BusyLayer } from './ui/popup/BusyLayer';
import { ClosingGuard } from './ui/popup/ClosingGuard';
import { Portal, PortalHost, PortalProvider } from './ui/popup/Portal';
import { ToastLayer } from './ui/popup/ToastLayer';
import { Theme } from './ui/theme';

/** The root of the app: the stack of screens, and above it what belongs to no screen. */
export class App extends React.Component {
  componentDidMount() {
    stepBackWithBrowser(() => NavigationManager.getState(NAV.AppStack).routes.length > 1);
    launchLink().then(
      (url) => AppManager.handleOpenURL({ url }),
      () => {},
    );
  }

  componentWillUnmount() {
    AppManager.destory();
  }

  render() {
    return (
      <GestureRoot style={styles.fill}>
        <SafeAreaProvider>
          <KeyboardProvider>
            <PortalProvider shouldAddRootHost={false}>
              <Frame>
                <StackNavigator name={NAV.AppStack} screens={routes} options={{ initialRouteName: APP_STACK.Splash }} />
                <Prompts />
                <PortalHost />
                <ClosingGuard />
              </Frame>
              <Toasts />
              <BusyLayer />
              <Sheet />
            </PortalProvider>
          </KeyboardProvider>
        </SafeAreaProvider>
      </GestureRoot>
    );
  }
}

const Frame = observer(function Frame({ children }: { children: React.ReactNode }) {
  return (
    <SafeAreaView style={[styles.fill, { backgroundColor: GlobalStore.backgroundColor ?? undefined }]}>
      <StatusBar barStyle="light-content" backgroundColor="black" />
      <View style={styles.clip}>{children}</View>
    </SafeAreaView>
  );
});

const promptNumbers = new WeakMap<Prompt, number>();
let promptCount = 0;

/** Each prompt is a dialog of its own, so that the focus and screen readers begin anew with the next one. */
function numberOf(prompt: Prompt): number {
  const number = promptNumbers.get(prompt) ?? ++promptCount;
  promptNumbers.set(prompt, number);
  return number;
}

/** The first of the prompts that wait for an answer. */
const Prompts = observer(function Prompts() {
  const prompt = GlobalStore.prompts[0];
  if (!prompt) return null;
  const { message, messageAlignStyle, onLinkPress, onMaskClick, ...shown } = prompt;
  return (
    <Portal name="global-prompt">
      <ConfirmDialog
        key={numberOf(prompt)}
        {...shown}
        enable
        theme={Theme.Dark}
        desc={message}
        descAlignStyle={messageAlignStyle && { textAlign: messageAlignStyle }}
        onLinkPress={onLinkPress ?? undefined}
        onMaskClick={onMaskClick ?? undefined}
      />
    </Portal>
  );
});

const Toasts = observer(function Toasts() {
  return <ToastLayer toast={AppManager.toast} onClose={closeToast} />;
});
const closeToast = () => AppManager.setToast(null);

const Sheet = observer(function Sheet() {
  return (
    <ActionSheet
      options={AppManager.actionSheetMenuOptions}
      setRef={setSheet}
      onSelect={onSheetSelect}
      onDismiss={onSheetDismiss}
    />
  );
});
// Asked for when they are needed: the same options can be shown again for something else.
const onSheetSelect = (index: number) => AppManager.onActionSheetSelect(index);
const onSheetDismiss = () => AppManager.onActionSheetDismiss();
const setSheet = (sheet: { show(): void } | null) => {
  AppManager.actionSheet = sheet;
};

/** What is hidden can still be scrolled to: the browser would fetch a focused field of a page that is sliding in. */
const CLIPPED = Platform.OS === 'web' && ({ overflowX: 'clip', overflowY: 'clip' } as ViewStyle);

const styles = StyleSheet.create({
  fill: { flex: 1 },
  clip: { flex: 1, overflow: 'hidden', ...CLIPPED },
});
