import * as React from 'react';
import type { TrayHandle } from '../tray/BottomTray';
import { SelectTray } from '../tray/SelectTray';
import type { TrayOption } from '../tray/TrayRow';
import { TitledValue } from './Label';
import { Wrapper, type WrapperProps } from './Wrapper';

export interface PickerProps<T extends TrayOption> extends Omit<WrapperProps, 'id' | 'touchProps'> {
  /** Names the tray's place above the app: unique on the page. */
  id: string;
  title?: string;
  options?: readonly T[] | null;
  selected?: T | null;
  onSelected?: (option: T) => void;
  /** The tray stands open. */
  onOpen?: () => void;
  /** The tray. */
  ref?: React.Ref<TrayHandle>;
}

/** A form row with one choice out of a tray. */
export function Picker<T extends TrayOption>({
  id,
  title = '',
  options,
  selected,
  onSelected,
  onOpen,
  clickable = true,
  underline = 16,
  ref,
  ...props
}: PickerProps<T>) {
  const { tray, close } = useTray(ref);
  const list = React.useMemo(
    () => (options ?? []).map((option) => ({ ...option, selected: option.ID === selected?.ID })),
    [options, selected?.ID],
  );
  return (
    <>
      <Wrapper
        {...props}
        id={id}
        underline={underline}
        clickable={clickable}
        touchProps={{ onPress: () => tray.current?.open(), 'aria-haspopup': 'dialog' } as WrapperProps['touchProps']}
      >
        <TitledValue title={title} text={selected?.name} isFixed={!clickable} />
      </Wrapper>
      <SelectTray
        ref={tray}
        portal={`picker-tray-${id}`}
        title={title}
        list={list}
        onBack={close}
        onOpen={onOpen}
        onItemClick={({ ID }) => {
          onSelected?.(options?.find((option) => option.ID === ID) as T);
          close();
        }}
      />
    </>
  );
}

/** The row's tray, handed on to the form as well. */
export function useTray(ref: React.Ref<TrayHandle> | undefined) {
  const tray = React.useRef<TrayHandle>(null);
  React.useImperativeHandle(ref, () => ({
    open: async () => tray.current?.open(),
    close: async () => tray.current?.close(),
  }));
  // A choice during the opening would only wait for its end: the second call then closes the tray.
  const close = React.useCallback(async () => {
    await tray.current?.close();
    await tray.current?.close();
  }, []);
  return { tray, close };
}
