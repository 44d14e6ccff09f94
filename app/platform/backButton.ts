import { BackHandler } from 'react-native';

/**
 * Listens to the hardware back button. The latest listener is asked first; one that answers true has dealt with the press.
 * The returned function ends it.
 */
export function onHardwareBack(handler: () => boolean): () => void {
  const subscription = BackHandler.addEventListener('hardwareBackPress', handler);
  return () => subscription.remove();
}
