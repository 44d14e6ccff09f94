import * as React from 'react';
import { onHardwareBack } from '../../platform/backButton';

// Both listen from the moment their widget is seen: an impatient member presses back at once.

/** For a widget that is drawn only while it is open: the back button calls `callback` and goes no further. */
export function useHardwareBackPress(callback: () => void) {
  React.useLayoutEffect(
    () =>
      onHardwareBack(() => {
        callback();
        return true;
      }),
    [callback],
  );
}

type BackHandlerProps = { enable?: boolean; onClose: () => void };

/** For a widget with an `enable` flag: while it is on, the back button calls `onClose` and goes no further. */
export function withBackHandler<P extends object>(Component: React.ComponentType<P>) {
  return function BackHandled(props: BackHandlerProps & P) {
    const { enable = false, onClose } = props;
    const close = React.useRef(onClose);
    close.current = onClose;
    React.useLayoutEffect(() => {
      if (!enable) return;
      return onHardwareBack(() => {
        close.current();
        return true;
      });
    }, [enable]);
    return <Component {...props} />;
  };
}
