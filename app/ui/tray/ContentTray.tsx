import BottomSheet from '@gorhom/bottom-sheet';
import Back from '@phosphor-icons/core/assets/bold/arrow-left-bold.svg';
import * as React from 'react';
import { Platform, ScrollView, StyleSheet, useWindowDimensions, View } from 'react-native';
import { DoubleTapGuard } from '../../core/navigation/DoubleTapGuard';
import { I18n } from '../../core/texts/I18n';
import { Touchable } from '../buttons/Touchable';
import { Picture } from '../Picture';
import { FocusLayer } from '../popup/FocusLayer';
import { Light } from '../surface/Light';
import { Text } from '../Text';
import { display, space, TOUCH_SIZE } from '../theme';
import { CLIPPED, type SheetHandle, SLIDE, useReportedDrags } from './TraySheet';
import { TRAY_COLOR } from './traySizes';

export interface ContentTrayHandle {
  open(): void;
  close(): void;
}

export interface ContentTrayProps {
  title?: string;
  /** How far below the top of the window the open tray rests. */
  top: number;
  /** The back arrow, and the member dragging the tray shut. */
  onBack: () => void;
  children: React.ReactNode;
  ref?: React.Ref<ContentTrayHandle>;
}

/** A tray that holds a small form, over a page that stays in use. Its owner handles the hardware back button. */
export function ContentTray({ title, top, onBack, children, ref }: ContentTrayProps) {
  const [isShown, setIsShown] = React.useState(false);
  const sheet = React.useRef<SheetHandle>(null);
  const isClosing = React.useRef(false);
  const { height } = useWindowDimensions();

  React.useImperativeHandle(ref, () => ({
    open() {
      isClosing.current = false;
      setIsShown(true);
      sheet.current?.snapToIndex(0);
    },
    close() {
      isClosing.current = true;
      sheet.current?.close();
    },
  }));

  const settle = (index: number) => {
    if (index !== -1) return;
    setIsShown(false);
    if (!isClosing.current) onBack();
  };

  if (!isShown) return null;
  const room = height - top;
  return (
    <FocusLayer
      aria-modal={false}
      accessibilityViewIsModal={false}
      accessibilityLabel={title}
      pointerEvents="box-none"
      style={StyleSheet.absoluteFill}
    >
      <BottomSheet
        ref={sheet}
        index={0}
        snapPoints={[room]}
        enableDynamicSizing={false}
        enablePanDownToClose
        enableOverDrag={false}
        animationConfigs={SLIDE}
        onChange={settle}
        onClose={() => settle(-1)}
        gestureEventsHandlersHook={useReportedDrags}
        // A finger on a field or a chip means that one, not the tray.
        enableContentPanningGesture={false}
        accessible={false}
        handleComponent={Grip}
        backgroundComponent={Ground}
        containerStyle={CLIPPED}
        style={styles.sheet}
      >
        <View style={styles.header}>
          <Touchable accessibilityLabel={I18n.t('a11y_back')} onPress={onBack} style={styles.back}>
            <Picture source={Back} width={18} />
          </Touchable>
          {title && (
            <Text accessibilityRole="header" numberOfLines={2} style={styles.title}>
              {title}
            </Text>
          )}
        </View>
        <ScrollView
          bounces={false}
          keyboardShouldPersistTaps="handled"
          showsVerticalScrollIndicator={false}
          style={{ maxHeight: room - GRIP }}
          contentContainerStyle={styles.content}
        >
          {children}
        </ScrollView>
      </BottomSheet>
      <DoubleTapGuard />
    </FocusLayer>
  );
}

const GRIP = 16;

/** What the tray is dragged by. */
const Grip = () => (
  <View style={styles.grip}>
    <View style={styles.gripLine} />
  </View>
);

const Ground = () => (
  <View style={styles.ground}>
    <Light />
  </View>
);

const styles = StyleSheet.create({
  ground: {
    ...StyleSheet.absoluteFill,
    backgroundColor: TRAY_COLOR,
    borderTopLeftRadius: 10,
    borderTopRightRadius: 10,
    overflow: 'hidden',
  },
  sheet: {
    boxShadow: '0 -4px 24px rgba(0, 0, 0, 0.5)',
    borderRadius: 10,
    ...(Platform.OS === 'web' && { maxWidth: 460, marginHorizontal: 'auto' }),
  },
  grip: { height: GRIP, alignItems: 'center', justifyContent: 'center' },
  gripLine: { width: 36, height: 4, borderRadius: 2, backgroundColor: 'rgba(255, 255, 255, 0.25)' },
  header: { paddingHorizontal: space.l, paddingBottom: space.m },
  back: { width: TOUCH_SIZE, height: TOUCH_SIZE, justifyContent: 'center' },
  title: { ...display, fontSize: 18, lineHeight: 24 },
  content: { paddingBottom: space.xxl },
});
