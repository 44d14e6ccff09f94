import { observer } from 'mobx-react';
import * as React from 'react';

/** For a widget that shows one pack: it is drawn again when the pack has changed, not whenever what is around it is. */
export const pureStickerItem = <Props extends { item: object }>(Item: React.FunctionComponent<Props>) =>
  React.memo(
    observer(Item),
    (before, after) => before.item === after.item,
  ) as unknown as React.FunctionComponent<Props>;
