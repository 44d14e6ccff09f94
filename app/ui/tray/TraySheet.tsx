import BottomSheet, {
  BottomSheetFlatList,
  type GestureEventHandlerCallbackType,
  type GestureEventsHandlersHookType,
  useBottomSheetInternal,
  useGestureEventsHandlersDefault,
} from '@gorhom/bottom-sheet';
import * as React from 'react';
import {
  Keyboard,
  type ListRenderItem,
  Platform,
  type StyleProp,
  StyleSheet,
  View,
  type ViewStyle,
} from 'react-native';
import { Easing, useSharedValue } from 'react-native-reanimated';
import { DoubleTapGuard } from '../../core/navigation/DoubleTapGuard';
import { FocusLayer } from '../popup/FocusLayer';
import { Light } from '../surface/Light';
import { TrayHeader } from './TrayHeader';
import { HEADER_HEIGHT, TRAY_COLOR, type TraySize } from './traySizes';

export type SheetHandle = React.ComponentRef<typeof BottomSheet>;

export interface TraySheetProps<T> {
  ref: React.Ref<SheetHandle>;
  title: string;
  list: readonly T[];
  renderItem: ListRenderItem<T>;
  keyExtractor: (item: T) => string;
  itemHeight: number;
  size: TraySize;
  /** The tray came to rest at an open point, or (-1) is closed. */
  onSettle: (index: number) => void;
  onBack: () => void;
  style?: StyleProp<ViewStyle>;
  /** What lies between the page and the sheet. */
  mask?: React.ReactNode;
}

/** The library's spring takes half a second longer to rest, in which the page beneath takes no touch. */
export const SLIDE = { duration: 250, easing: Easing.out(Easing.cubic) };

interface Header {
  title: string;
  onBack: () => void;
}
const HeaderContext = React.createContext<Header>({ title: '', onBack() {} });

// The sheet mounts its handle anew whenever the component changes, so the changing parts come from the context.
function Handle() {
  return <TrayHeader {...React.useContext(HeaderContext)} />;
}

const Ground = () => (
  <View style={styles.ground}>
    <Light />
  </View>
);

/**
 * @gorhom/bottom-sheet 5.2 reports nothing when a drag ends exactly on a resting point, as each does that goes to the
 * top or out of the window. A last point left to go brings the report. Goes when the library tells of these itself.
 */
export const useReportedDrags: GestureEventsHandlersHookType = () => {
  const { handleOnStart, handleOnEnd, ...handlers } = useGestureEventsHandlersDefault();
  const { animatedPosition } = useBottomSheetInternal();
  const start = useSharedValue(0);
  const onStart = React.useCallback<GestureEventHandlerCallbackType>(
    (source, payload) => {
      'worklet';
      handleOnStart(source, payload);
      start.value = animatedPosition.value;
    },
    [handleOnStart, start, animatedPosition],
  );
  const onEnd = React.useCallback<GestureEventHandlerCallbackType>(
    (source, payload) => {
      'worklet';
      animatedPosition.value += Math.sign(start.value - animatedPosition.value);
      handleOnEnd(source, payload);
    },
    [handleOnEnd, start, animatedPosition],
  );
  return { ...handlers, handleOnStart: onStart, handleOnEnd: onEnd };
};

/** The panel that slides up when it is mounted: a header to drag it by, over a list of rows of one height. */
export function TraySheet<T>({
  ref,
  title,
  list,
  renderItem,
  keyExtractor,
  itemHeight,
  size,
  onSettle,
  onBack,
  style,
  mask,
}: TraySheetProps<T>) {
  const header = React.useMemo(() => ({ title, onBack }), [title, onBack]);
  // It would lie over the tray.
  React.useEffect(() => Keyboard.dismiss(), []);
  const [restingPoint, setRestingPoint] = React.useState(0);
  const closed = React.useRef(false);
  const settle = (index: number) => {
    if (closed.current) return;
    closed.current = index === -1;
    setRestingPoint(Math.max(0, index));
    onSettle(index);
  };
  // The list is as high as the tray at its highest point. On phones a finger drags the tray up there before the list
  // scrolls. In the browser wheel and keyboard scroll it at once, so there it ends at the window's edge.
  const height = (size.snapPoints[restingPoint] ?? 0) - HEADER_HEIGHT;
  const visible = Platform.OS === 'web' && height > 0 ? { maxHeight: height } : null;
  return (
    <HeaderContext value={header}>
      <FocusLayer
        aria-modal={!!mask}
        accessibilityViewIsModal={!!mask}
        accessibilityLabel={title}
        pointerEvents="box-none"
        style={StyleSheet.absoluteFill}
      >
        {mask}
        <BottomSheet
          ref={ref}
          index={0}
          snapPoints={size.snapPoints}
          enableDynamicSizing={false}
          enablePanDownToClose
          enableOverDrag={false}
          animationConfigs={SLIDE}
          onChange={settle}
          // A tray that is caught on its way up and thrown back has changed nothing, and tells only of its end.
          onClose={() => settle(-1)}
          gestureEventsHandlersHook={useReportedDrags}
          // Otherwise a touch on a list that was scrolled by wheel throws it back to its beginning, and takes the wrong row.
          enableContentPanningGesture={Platform.OS !== 'web' || size.inset === 0}
          accessible={false}
          handleComponent={Handle}
          backgroundComponent={Ground}
          containerStyle={CLIPPED}
          style={[styles.sheet, style]}
        >
          <BottomSheetFlatList
            data={list}
            renderItem={renderItem}
            keyExtractor={keyExtractor}
            getItemLayout={(_data: unknown, index: number) => ({
              length: itemHeight,
              offset: itemHeight * index,
              index,
            })}
            style={visible}
            initialNumToRender={12}
            windowSize={5}
            bounces={false}
            showsVerticalScrollIndicator={false}
            contentContainerStyle={{ paddingBottom: size.inset }}
          />
        </BottomSheet>
        <DoubleTapGuard />
      </FocusLayer>
    </HeaderContext>
  );
}

// The part of the tray below the window is only hidden, and a browser scrolls it in when a row there gets the focus.
export const CLIPPED = Platform.OS === 'web' && ({ overflowX: 'clip', overflowY: 'clip' } as ViewStyle);

const styles = StyleSheet.create({
  ground: {
    ...StyleSheet.absoluteFill,
    backgroundColor: TRAY_COLOR,
    borderTopLeftRadius: 10,
    borderTopRightRadius: 10,
    overflow: 'hidden',
  },
  // Without a mask the tray has to stand out from a dark page by itself.
  sheet: {
    boxShadow: '0 -4px 24px rgba(0, 0, 0, 0.5)',
    borderRadius: 10,
    // In a wide browser window a tray stays as wide as on a phone.
    ...(Platform.OS === 'web' && { maxWidth: 460, marginHorizontal: 'auto' }),
  },
});
