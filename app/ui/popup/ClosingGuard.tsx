import { observable, runInAction } from 'mobx';
import { observer } from 'mobx-react';
import * as React from 'react';
import { DoubleTapGuard } from '../../core/navigation/DoubleTapGuard';

const closings = observable.box(0);

/** For a card: whatever takes it away, its end is guarded. */
export function useGuardedClosing() {
  React.useEffect(() => () => runInAction(() => closings.set(closings.get() + 1)), []);
}

/**
 * Stands at the root of the app, above the cards. The second half of a double tap on a card's button finds the card gone
 * and would press what lay beneath.
 */
export const ClosingGuard = observer(function ClosingGuard() {
  const count = closings.get();
  return count > 0 ? <DoubleTapGuard key={count} /> : null;
});
