import type * as React from 'react';
import { Touchable, type TouchableProps } from '../buttons/Touchable';
import { FocusLayer } from './FocusLayer';

/** For `MenuTrigger`'s `customStyles`: the app's own touchable, fading to `activeOpacity`. */
export const menuTrigger = (touchable: Partial<TouchableProps>) => ({
  TriggerTouchableComponent: Touchable,
  triggerTouchable: touchable,
});

/**
 * For each `MenuOption`'s `customStyles`. react-native-popup-menu 0.19 hands the ones of `MenuOptions` down only after
 * the first drawing.
 */
export const menuOption = {
  OptionTouchableComponent: (props: TouchableProps) => <Touchable {...props} accessibilityRole="menuitem" />,
};

/** For `MenuOptions`' `renderOptionsContainer`: keyboard and screen reader go into the open menu and come back. */
export const renderMenu = (options: React.ReactNode) => <FocusLayer role="menu">{options}</FocusLayer>;
