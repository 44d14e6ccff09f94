import * as React from 'react';
import { onHardwareBack } from '../../platform/backButton';

/**
 * For a widget that is drawn only while it is open, or says by `enable` that it is: the back button calls `callback` and
 * goes no further.
 */
export function useHardwareBackPress(callback: () => void, enable = true) {
  const latest = React.useRef(callback);
  latest.current = callback;
  // Listens from the moment the widget is seen: an impatient member presses back at once.
  React.useLayoutEffect(() => {
    if (!enable) return;
    return onHardwareBack(() => {
      latest.current();
      return true;
    });
  }, [enable]);
}

type BackHandlerProps = { enable?: boolean; onClose: () => void };

/** For a widget with an `enable` flag: while it is on, the back button calls `onClose` and goes no further. */
export function withBackHandler<P extends object>(Component: React.ComponentType<P>) {
  return function BackHandled(props: BackHandlerProps & P) {
    useHardwareBackPress(props.onClose, props.enable ?? false);
    return <Component {...props} />;
  };
}
