import { AccessibilityInfo, type HostInstance } from 'react-native';

/**
 * Brings the screen reader into a layer that just opened in front of the screen. The answer gives the focus back;
 * phones do that by themselves when the layer goes.
 */
export function holdFocus(layer: HostInstance): () => void {
  AccessibilityInfo.sendAccessibilityEvent(layer, 'focus');
  return () => {};
}
