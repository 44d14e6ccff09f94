import * as React from 'react';

/** True around a row that comes while the list is being scrolled. */
export const ComesByScrolling = React.createContext(false);

/**
 * False while such a row is being built: a part of known height then leaves its room free, and is drawn in the time that
 * is left between the frames.
 */
export const useIsDue = () => React.useDeferredValue(true, !React.useContext(ComesByScrolling));
