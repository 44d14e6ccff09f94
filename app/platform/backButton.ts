import { BackHandler } from 'react-native';

let blocks = 0;

/**
 * Listens to the hardware back button. The latest listener is asked first; one that answers true has dealt with the press.
 * The returned function ends it.
 */
export function onHardwareBack(handler: () => boolean): () => void {
  const subscription = BackHandler.addEventListener('hardwareBackPress', () => blocks > 0 || handler());
  return () => subscription.remove();
}

/** Swallows the button until the returned function is called, also for those who begin to listen meanwhile. */
export function blockHardwareBack(): () => void {
  blocks += 1;
  const stopListening = onHardwareBack(() => true); // There may be no other listener.
  return () => {
    blocks -= 1;
    stopListening();
  };
}

/** Only a browser has a back button of its own. */
export function stepBackWithBrowser(_canGoBack: () => boolean): void {}
