import { addBlock, addListener, hasListeners, pressHardwareBack, takeBackPlace } from './backListeners';

export { pressHardwareBack, takeBackPlace };

function onKeyDown(event: KeyboardEvent) {
  // Escape also ends the choice of a character, and what lies on top may have used it up.
  if (event.key !== 'Escape' || event.isComposing || event.defaultPrevented || event.repeat) return;
  if (pressHardwareBack()) event.preventDefault();
}

/** react-native-web's text fields keep their key presses to themselves, so those are heard on the way down to them. */
function onFieldKeyDown(event: KeyboardEvent) {
  const { tagName } = event.target as Element;
  if (tagName === 'INPUT' || tagName === 'TEXTAREA') onKeyDown(event);
}

/** The browser has no back button of the device: Escape takes its place. */
export function onHardwareBack(handler: () => boolean, place = takeBackPlace()): () => void {
  if (!hasListeners()) {
    globalThis.addEventListener?.('keydown', onFieldKeyDown, true);
    globalThis.addEventListener?.('keydown', onKeyDown);
  }
  const remove = addListener(handler, place);
  return () => {
    remove();
    if (hasListeners()) return;
    globalThis.removeEventListener?.('keydown', onFieldKeyDown, true);
    globalThis.removeEventListener?.('keydown', onKeyDown);
  };
}

export const blockHardwareBack = addBlock;

/** Marks the entry that the app keeps in the browser's history above its page. */
const HELD = 'held';

/**
 * The browser's own back button would leave the app, and everything typed would be lost. While `canGoBack`, it does what
 * the hardware button does. Lasts as long as the page.
 */
export function stepBackWithBrowser(canGoBack: () => boolean): void {
  const { history } = globalThis;
  if (!history) return;
  const hold = () => {
    if (history.state !== HELD) history.pushState(HELD, '');
  };
  // Browsers pass over an entry that was made before the page was touched.
  globalThis.addEventListener('click', hold, true);
  globalThis.addEventListener('keydown', hold, true);
  globalThis.addEventListener('popstate', () => {
    if (history.state === HELD) return; // The forward button.
    if (!canGoBack()) {
      history.back();
      return;
    }
    pressHardwareBack();
    hold();
  });
}

void ({
  onHardwareBack,
  blockHardwareBack,
  stepBackWithBrowser,
  takeBackPlace,
} satisfies typeof import('./backButton'));
