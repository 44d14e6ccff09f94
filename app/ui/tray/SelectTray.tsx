import type * as React from 'react';
import { BottomTray, type BottomTrayProps, type TrayHandle } from './BottomTray';
import { type TrayOption, TrayRow } from './TrayRow';
import { ROW_HEIGHT } from './traySizes';

export interface SelectableOption extends TrayOption {
  selected?: boolean;
}

export interface SelectTrayProps<T extends SelectableOption>
  extends Omit<BottomTrayProps<T>, 'renderItem' | 'keyExtractor' | 'itemHeight'> {
  onItemClick?: (option: T) => void;
  /** Several options may be chosen, so each is read aloud as a box to tick. */
  multiple?: boolean;
  ref?: React.Ref<TrayHandle>;
}

/** The tray of plain options with a check mark. A choice doesn't close it; its owner does. */
export function SelectTray<T extends SelectableOption>({ ref, onItemClick, multiple, ...props }: SelectTrayProps<T>) {
  return (
    <BottomTray
      {...props}
      ref={ref as React.Ref<BottomTray<T>>}
      itemHeight={ROW_HEIGHT}
      keyExtractor={optionKey}
      renderItem={({ item }) => (
        <TrayRow
          option={item}
          checked={!!item.selected}
          multiple={multiple}
          iconSize={24}
          checkSize={20}
          onPress={() => onItemClick?.(item)}
        />
      )}
    />
  );
}

const optionKey = ({ ID }: TrayOption) => String(ID);
