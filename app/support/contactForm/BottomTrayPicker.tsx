import * as React from 'react';
import { useWindowDimensions } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { TrayRow } from '../../ui/tray/TrayRow';
import { type SheetHandle, TraySheet } from '../../ui/tray/TraySheet';
import { ROW_HEIGHT, type TraySize, traySize } from '../../ui/tray/traySizes';
import type { Option } from '../formOptions';

export interface TrayPickerHandle {
  open(): void;
  close(): void;
}

interface BottomTrayPickerProps {
  title: string;
  list: readonly Option[];
  /** The option with the check mark. */
  onSelected?: Option | null;
  onItemClick: (option: Option) => void;
  /** The back arrow, and the end of every closing. */
  onBack: () => void;
  ref?: React.Ref<TrayPickerHandle>;
}

/** The options of a form's select field. The form beneath stays in use, and handles the hardware back button. */
export function BottomTrayPicker({ title, list, onSelected, onItemClick, onBack, ref }: BottomTrayPickerProps) {
  const [isShown, setIsShown] = React.useState(false);
  const sheet = React.useRef<SheetHandle>(null);
  const { height } = useWindowDimensions();
  const { bottom } = useSafeAreaInsets();

  React.useImperativeHandle(ref, () => ({
    open() {
      setIsShown(true);
      sheet.current?.snapToIndex(0);
    },
    close() {
      sheet.current?.close();
    },
  }));

  if (!isShown) return null;
  return (
    <TraySheet
      ref={sheet}
      title={title}
      list={list}
      itemHeight={ROW_HEIGHT}
      size={sizeOf(list.length, height - bottom)}
      onBack={onBack}
      onSettle={(index) => {
        if (index !== -1) return;
        setIsShown(false);
        onBack();
      }}
      keyExtractor={({ ID }) => ID}
      renderItem={({ item }) => (
        <TrayRow
          option={item}
          checked={item.ID === onSelected?.ID}
          iconSize={24}
          checkSize={24}
          onPress={() => onItemClick(item)}
        />
      )}
    />
  );
}

/** Few options fill the window up to 100 below its top; more begin at 328 and can be dragged up. */
function sizeOf(rows: number, windowHeight: number): TraySize {
  const size = traySize(windowHeight, rows, ROW_HEIGHT, 328);
  return size.snapPoints.length > 1 ? size : { snapPoints: [windowHeight - 100], inset: 0 };
}
