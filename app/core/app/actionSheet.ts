import { runInAction } from 'mobx';
import { Keyboard } from 'react-native';
import { appState, type SheetOption } from './appState';

const ignore = () => {};

/** Lets the member choose from the one sheet of the whole app. */
export function showActionSheet(
  options: readonly SheetOption[],
  onSelect: (index: number) => void,
  onDismiss: () => void = ignore,
): void {
  appState.onActionSheetDismiss(); // The sheet that this one replaces ends without a choice.
  runInAction(() => {
    appState.actionSheetMenuOptions = options;
  });
  appState.onActionSheetSelect = (index) => {
    appState.onActionSheetDismiss = ignore;
    onSelect(index);
  };
  appState.onActionSheetDismiss = () => {
    appState.onActionSheetDismiss = ignore;
    onDismiss();
  };
  Keyboard.dismiss(); // It would lie over the sheet.
  appState.actionSheet?.show();
}
