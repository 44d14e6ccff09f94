import { BackHandler, type NativeEventSubscription } from 'react-native';
import { addBlock, addListener, pressHardwareBack, takeBackPlace } from './backListeners';

export { takeBackPlace };

let subscription: NativeEventSubscription | null = null;

/** React Navigation listens too, and a phone asks whoever came last first. */
function listen() {
  subscription?.remove();
  subscription = BackHandler.addEventListener('hardwareBackPress', pressHardwareBack);
}

/**
 * Listens to the hardware back button. The latest listener is asked first; one that answers true has dealt with the press.
 * A page begins to listen only when it has slid in: with the `place` it took when it was made, it still comes after what has
 * opened over it meanwhile. The returned function ends it.
 */
export function onHardwareBack(handler: () => boolean, place = takeBackPlace()): () => void {
  listen();
  return addListener(handler, place);
}

/** Swallows the button until the returned function is called, also for those who begin to listen meanwhile. */
export function blockHardwareBack(): () => void {
  listen();
  return addBlock();
}

/** Only a browser has a back button of its own. */
export function stepBackWithBrowser(_canGoBack: () => boolean): void {}
