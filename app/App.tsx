import './startUp';
import { observer } from 'mobx-react';
import * as React from 'react';
import { AppManager } from './core/app/AppManager';
import { NavigationManager } from './core/navigation/NavigationManager';
import { APP_STACK, NAV } from './core/navigation/routeKeys';
import { StackNavigator } from './core/navigation/StackNavigator';
import { stepBackWithBrowser } from './platform/backButton';
import { launchLink } from './platform/links';
import { routes } from './routes';
import { ActionSheet } from './ui/popup/ActionSheet';
import { RootFrame } from './ui/RootFrame';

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
      <RootFrame top={<Sheet />}>
        <StackNavigator name={NAV.AppStack} screens={routes} options={{ initialRouteName: APP_STACK.Splash }} />
      </RootFrame>
    );
  }
}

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
