import { AccessibilityInfo, type HostInstance } from 'react-native';

/**
 * Brings the screen reader into a layer that just opened in front of the screen. The answer gives the focus back;
 * phones do that by themselves when the layer goes.
 */
export function holdFocus(layer: HostInstance): () => void {
  AccessibilityInfo.sendAccessibilityEvent(layer, 'focus');
  return () => {};
}

/** Only the browser has to be told: on a phone the fields themselves look whether the app is busy. */
export const blockPressingKeys = (): (() => void) => () => {};

/** A tap on a button beside a field leaves the focus in the field. Phones take it away only when told to. */
export const leaveFocus =
  (_view: HostInstance): (() => void) =>
  () => {};
