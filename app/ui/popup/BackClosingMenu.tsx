import * as React from 'react';
import {
  Animated,
  type LayoutRectangle,
  ScrollView,
  type StyleProp,
  StyleSheet,
  View,
  type ViewStyle,
} from 'react-native';
import { DoubleTapGuard } from '../../core/navigation/DoubleTapGuard';
import { clamp } from '../../core/utils/numbers';
import { Touchable, type TouchableProps } from '../buttons/Touchable';
import { growing, useArrival } from '../motion';
import { Text } from '../Text';
import { color, space, TOUCH_SIZE, type } from '../theme';
import { useHardwareBackPress } from './backHandlers';
import { useGuardedClosing } from './ClosingGuard';
import { useCardTouches } from './cardTouches';
import { FocusLayer } from './FocusLayer';
import { Portal } from './Portal';

export type MenuEntry = { ID: string | number; name: string; onClick?: () => void };
export type MenuHandle = { open(): void; close(): void };
/** Where there is no room for it, a menu opens on the other side. */
export type MenuPlacement = 'below' | 'above' | 'over';

export type BackClosingMenuProps = Omit<TouchableProps, 'ref'> & {
  options?: readonly MenuEntry[];
  /** Draws something else than a list of entries. It closes the menu itself. */
  renderMenu?: (close: () => void) => React.ReactNode;
  /** A long press opens the menu, and a tap does only what `onPress` says. */
  opensOnLongPress?: boolean;
  placement?: MenuPlacement;
  /** The box that opens. */
  menuStyle?: StyleProp<ViewStyle>;
  onOpen?: () => void;
  onClose?: () => void;
  ref?: React.Ref<MenuHandle>;
};

/**
 * Something to touch, and the menu that opens beside it. The back button closes the menu before anything else. A closed menu
 * costs no more than the touchable, so each row of a list can have one.
 */
export function BackClosingMenu({
  options,
  renderMenu,
  opensOnLongPress = false,
  placement = 'below',
  menuStyle,
  onOpen,
  onClose,
  onPress,
  onLongPress,
  onPressOut,
  ref,
  ...touchable
}: BackClosingMenuProps) {
  const [isOpen, setOpen] = React.useState(false);
  const [isHeld, setHeld] = React.useState(false);
  const trigger = React.useRef<View>(null);
  const open = () => {
    setOpen(true);
    onOpen?.();
  };
  const close = () => {
    setOpen(false);
    onClose?.();
  };
  React.useImperativeHandle(ref, () => ({ open, close }));
  return (
    <>
      <Touchable
        aria-expanded={isOpen}
        {...touchable}
        {...HAS_MENU}
        ref={trigger}
        onPress={(event) => {
          onPress?.(event);
          if (!opensOnLongPress) open();
        }}
        onLongPress={
          opensOnLongPress
            ? (event) => {
                onLongPress?.(event);
                setHeld(true);
                open();
              }
            : onLongPress
        }
        onPressOut={(event) => {
          onPressOut?.(event);
          setHeld(false);
        }}
      />
      {isOpen && (
        <Portal>
          <OpenMenu trigger={trigger} placement={placement} style={menuStyle} isHeld={isHeld} onClose={close}>
            {renderMenu ? renderMenu(close) : <Entries options={options} onClose={close} />}
          </OpenMenu>
        </Portal>
      )}
    </>
  );
}

// Understood by the browser only.
const HAS_MENU = { 'aria-haspopup': 'menu' } as TouchableProps;

function Entries({ options = [], onClose }: { options?: readonly MenuEntry[]; onClose: () => void }) {
  return (
    <ScrollView bounces={false} keyboardShouldPersistTaps="handled">
      {options.map(({ ID, name, onClick }) => (
        <Touchable
          key={ID}
          accessibilityRole="menuitem"
          onPress={() => {
            onClose();
            onClick?.();
          }}
          style={styles.entry}
        >
          <Text numberOfLines={2} style={type.body}>
            {name}
          </Text>
        </Touchable>
      ))}
    </ScrollView>
  );
}

type OpenMenuProps = {
  trigger: React.RefObject<View | null>;
  placement: MenuPlacement;
  style?: StyleProp<ViewStyle>;
  /** The finger that opened it is still down. */
  isHeld: boolean;
  onClose: () => void;
  children: React.ReactNode;
};

function OpenMenu({ trigger, placement, style, isHeld, onClose, children }: OpenMenuProps) {
  useHardwareBackPress(onClose);
  useGuardedClosing();
  const touches = useCardTouches({ onMaskClick: onClose });
  const layer = React.useRef<View>(null);
  const [room, setRoom] = React.useState<Room | null>(null);
  const [size, setSize] = React.useState<LayoutRectangle | null>(null);
  const place = room && size && placeMenu(room, size, placement);
  const arrival = useArrival(!!place);

  const measure = () =>
    layer.current?.measureInWindow((left, top, width, height) =>
      trigger.current?.measureInWindow((x, y, triggerWidth, triggerHeight) =>
        setRoom({ width, height, trigger: { x: x - left, y: y - top, width: triggerWidth, height: triggerHeight } }),
      ),
    );
  return (
    <View ref={layer} collapsable={false} onLayout={measure} style={StyleSheet.absoluteFill} {...touches.mask}>
      <Animated.View
        onLayout={({ nativeEvent }) => setSize(nativeEvent.layout)}
        style={[
          styles.place,
          place,
          room && { maxHeight: room.height - 2 * MARGIN },
          { opacity: arrival },
          growing(arrival),
        ]}
      >
        <FocusLayer role="menu" onAccessibilityEscape={onClose} style={[styles.menu, style]} {...touches.card}>
          {children}
        </FocusLayer>
      </Animated.View>
      {/* A browser may take the end of a long press for a tap on what has come to lie there. */}
      <DoubleTapGuard key={`${isHeld}`} />
    </View>
  );
}

type Size = { width: number; height: number };
/** What a menu opens in: the app's window, and the trigger's place there. */
type Room = Size & { trigger: LayoutRectangle };

/** Between a menu and the window's edges. */
const MARGIN = 16;
const GAP = 6;

/** Centred on its trigger, and never out of the window. */
export function placeMenu({ width, height, trigger }: Room, menu: Size, placement: MenuPlacement) {
  const above = trigger.y - GAP - menu.height;
  const below = trigger.y + trigger.height + GAP;
  const over = trigger.y + (trigger.height - menu.height) / 2;
  const fitsAbove = above >= MARGIN;
  const fitsBelow = below + menu.height <= height - MARGIN;
  const top = { above: fitsAbove || !fitsBelow ? above : below, below: fitsBelow || !fitsAbove ? below : above, over };
  const hold = (start: number, length: number, end: number) =>
    clamp(start, MARGIN, Math.max(MARGIN, end - MARGIN - length));
  return {
    left: hold(trigger.x + (trigger.width - menu.width) / 2, menu.width, width),
    top: hold(top[placement], menu.height, height),
  };
}

const styles = StyleSheet.create({
  place: { position: 'absolute', maxWidth: '80%' },
  menu: {
    minWidth: 150,
    flexShrink: 1,
    overflow: 'hidden',
    borderRadius: 10,
    paddingVertical: space.xs,
    backgroundColor: color.menu,
  },
  entry: { minHeight: TOUCH_SIZE, justifyContent: 'center', paddingHorizontal: space.l, paddingVertical: space.s },
});
