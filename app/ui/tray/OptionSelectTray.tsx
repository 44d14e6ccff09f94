import * as React from 'react';
import { Platform, useWindowDimensions } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { type TrayOption, TrayRow } from './TrayRow';
import { type SheetHandle, TraySheet } from './TraySheet';
import { ROW_HEIGHT, traySize } from './traySizes';

export interface MarkedOption extends TrayOption {
  isSelect?: boolean;
}

export interface OptionSelectTrayHandle {
  open(): void;
  close(): void;
}

export interface OptionSelectTrayProps<T extends MarkedOption> {
  title: string;
  list?: readonly T[];
  /** Several may be marked. */
  multiple?: boolean;
  onItemClick?: (option: T) => void;
  /** The back arrow, and the member dragging the tray shut. */
  onBack: () => void;
  ref?: React.Ref<OptionSelectTrayHandle>;
}

/** A tray without a mask, over a page that stays in use. Its owner handles the hardware back button. */
export function OptionSelectTray<T extends MarkedOption>({
  title,
  list = [],
  multiple,
  onItemClick,
  onBack,
  ref,
}: OptionSelectTrayProps<T>) {
  const [shown, setShown] = React.useState(false);
  const sheet = React.useRef<SheetHandle>(null);
  const directClose = React.useRef(false);
  const { height } = useWindowDimensions();
  const top = useTopInset();

  React.useImperativeHandle(ref, () => ({
    open() {
      directClose.current = false;
      setShown(true);
      sheet.current?.snapToIndex(0);
    },
    close() {
      directClose.current = true;
      sheet.current?.close();
    },
  }));

  if (!shown) return null;
  return (
    <TraySheet
      ref={sheet}
      title={title}
      list={list}
      itemHeight={ROW_HEIGHT}
      size={traySize(height, list.length, ROW_HEIGHT, 328 - top, top)}
      onBack={onBack}
      onSettle={(index) => {
        if (index !== -1) return;
        setShown(false);
        if (!directClose.current) onBack();
      }}
      keyExtractor={({ ID }) => String(ID)}
      renderItem={({ item }) => (
        <TrayRow
          option={item}
          checked={!!item.isSelect}
          multiple={multiple}
          iconSize={20}
          checkSize={24}
          onPress={() => onItemClick?.(item)}
        />
      )}
    />
  );
}

/** The trays are laid out for status bars of these heights. */
function useTopInset() {
  const { top } = useSafeAreaInsets();
  if (Platform.OS !== 'ios') return 0;
  return top > 20 ? 44 : 20;
}
