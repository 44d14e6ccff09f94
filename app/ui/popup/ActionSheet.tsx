import { observer } from 'mobx-react';
import * as React from 'react';
import { Animated, ScrollView, StyleSheet, useWindowDimensions, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { DoubleTapGuard } from '../../core/navigation/DoubleTapGuard';
import { I18n } from '../../core/texts/I18n';
import { Touchable } from '../buttons/Touchable';
import { isMotionReduced, useNativeDriver } from '../motion';
import { Light } from '../surface/Light';
import { Text } from '../Text';
import { color, hairline } from '../theme';
import { useHardwareBackPress } from './backHandlers';
import { useCardTouches } from './cardTouches';
import { FocusLayer } from './FocusLayer';
import { Portal } from './Portal';

export type ActionSheetOption = {
  name?: string | null;
  text?: string | null;
  /** A choice that takes something away; the first one is marked. */
  isDelete?: boolean;
};

export type ActionSheetHandle = { show: () => void };

export type ActionSheetProps = {
  options?: readonly ActionSheetOption[] | null;
  onSelect?: ((index: number) => void) | null;
  /** The sheet was closed without a choice. */
  onDismiss?: (() => void) | null;
  /** Receives the sheet, whose `show()` opens it. */
  setRef?: React.Ref<ActionSheetHandle>;
};

const SLIDE_MS = 220;
const BUTTON_HEIGHT = 54;
const GAP = 10;
const NO_OPTIONS: readonly ActionSheetOption[] = [];

type SheetProps = { options: readonly ActionSheetOption[]; onClose: (index?: number) => void; shift: Animated.Value };

const Sheet = observer(function Sheet({ options, onClose, shift }: SheetProps) {
  const { bottom } = useSafeAreaInsets();
  const { height } = useWindowDimensions();
  const close = () => onClose();
  useHardwareBackPress(close);
  const touches = useCardTouches({ onMaskClick: close });
  const destructive = options.findIndex(({ isDelete }) => isDelete);
  const way = Math.min((options.length + 1) * BUTTON_HEIGHT + 3 * GAP, height) + bottom;
  const translateY = shift.interpolate({ inputRange: [0, 1], outputRange: [way, 0] });
  const arrival = isMotionReduced() ? { opacity: shift } : { transform: [{ translateY }] };
  return (
    <View style={styles.cover} {...touches.mask}>
      <Animated.View style={[styles.mask, { opacity: shift }]} />
      <Animated.View style={[styles.sheet, arrival, { marginBottom: bottom }]}>
        <FocusLayer style={styles.groups} {...touches.card}>
          {options.length > 0 && (
            <View style={styles.group}>
              <Light />
              <ScrollView bounces={false}>
                {options.map(({ name, text }, index) => (
                  <Touchable
                    // biome-ignore lint/suspicious/noArrayIndexKey: an option is its place in the list
                    key={index}
                    onPress={() => onClose(index)}
                    style={[styles.button, index > 0 && styles.line]}
                  >
                    <Text numberOfLines={2} style={[styles.text, index === destructive && styles.destructive]}>
                      {name || text}
                    </Text>
                  </Touchable>
                ))}
              </ScrollView>
            </View>
          )}
          <View style={styles.group}>
            <Light />
            <Touchable onPress={close} style={styles.button}>
              <Text numberOfLines={1} style={[styles.text, styles.cancelText]}>
                {I18n.t('btn_cancel')}
              </Text>
            </Touchable>
          </View>
        </FocusLayer>
      </Animated.View>
      <DoubleTapGuard />
    </View>
  );
});

/** A list of choices that slides up from the bottom over everything else. */
export function ActionSheet({ options, onSelect, onDismiss, setRef }: ActionSheetProps) {
  const [isOpen, setOpen] = React.useState(false);
  const [shift] = React.useState(() => new Animated.Value(0));
  const name = React.useId();
  const canChoose = React.useRef(false);
  const answers = React.useRef({ onSelect, onDismiss });
  answers.current = { onSelect, onDismiss };

  const slide = React.useCallback(
    (toValue: number, onEnd?: () => void) =>
      Animated.timing(shift, { toValue, duration: SLIDE_MS, useNativeDriver }).start(
        // A sheet that is shown again while it leaves stays.
        ({ finished }) => finished && onEnd?.(),
      ),
    [shift],
  );
  React.useImperativeHandle(
    setRef,
    () => ({
      show: () => {
        canChoose.current = true;
        setOpen(true);
        slide(1);
      },
    }),
    [slide],
  );
  const onClose = React.useCallback(
    (index?: number) => {
      // A second tap while the sheet leaves is no second choice.
      if (!canChoose.current) return;
      canChoose.current = false;
      slide(0, () => setOpen(false));
      if (index === undefined) answers.current.onDismiss?.();
      else answers.current.onSelect?.(index);
    },
    [slide],
  );

  if (!isOpen) return null;
  return (
    <Portal name={`action-sheet${name}`}>
      <Sheet options={options ?? NO_OPTIONS} onClose={onClose} shift={shift} />
    </Portal>
  );
}

const styles = StyleSheet.create({
  cover: { ...StyleSheet.absoluteFill, justifyContent: 'flex-end', alignItems: 'center' },
  mask: { ...StyleSheet.absoluteFill, backgroundColor: color.mask, pointerEvents: 'none' },
  sheet: { width: '100%', maxWidth: 460, maxHeight: '90%', padding: GAP },
  groups: { flexShrink: 1, gap: GAP },
  group: { flexShrink: 1, borderRadius: 14, overflow: 'hidden', backgroundColor: color.card },
  button: { height: BUTTON_HEIGHT, alignItems: 'center', justifyContent: 'center', paddingHorizontal: 16 },
  line: { borderTopWidth: hairline, borderTopColor: color.rowLine },
  text: { fontSize: 17, lineHeight: 22, textAlign: 'center', color: color.accent },
  cancelText: { fontWeight: '600' },
  destructive: { color: color.errorOnCard },
});
