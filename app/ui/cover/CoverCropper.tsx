import { Image } from 'expo-image';
import { useRef, useState } from 'react';
import { type AccessibilityActionEvent, Platform, StyleSheet, View, type ViewProps } from 'react-native';
import { Gesture, GestureDetector } from 'react-native-gesture-handler';
import Animated, { useAnimatedStyle, useSharedValue } from 'react-native-reanimated';
import { I18n } from '../../core/texts/I18n';
import { cutPicture } from '../../platform/cropping';
import { NavBar } from '../bars/NavBar';
import { PrimaryButton } from '../buttons/PrimaryButton';
import { useZoom } from '../photo/useZoom';
import { color, NAV_BAR_HEIGHT, space } from '../theme';
import { type Size, useBoxSize } from '../useBoxSize';
import { bandHeight, bandPart, COVER_WIDTH, holdBand } from './coverBand';

const bandFrame = require('../../assets/cover/cover_overlay.png');

const GAP = 20;
const BUTTON = { height: 44, bottom: 32 };
const BAND_STEP = 10;

type CoverCropperProps = {
  uri?: string;
  onCut: (uri: string) => void;
  onClose: () => void;
};

/** A square with the picture, moved and zoomed beneath, and over it the band that becomes the cover. */
export function CoverCropper({ uri, onCut, onClose }: CoverCropperProps) {
  const [page, onLayout] = useBoxSize();
  // In a low window, a turned one or a browser's, the square has to leave room for the button.
  const room = page.height - NAV_BAR_HEIGHT - GAP - BUTTON.height - BUTTON.bottom - GAP;
  const side = Math.min(page.width, room);
  const [shape, setShape] = useState<Size | null>(null);
  const isCutting = useRef(false);

  const { width, height } = shape ?? { width: 1, height: 1 };
  const fit = side / Math.min(width, height);
  const content = { width: width * fit, height: height * fit };
  const { gesture, style, windowProps, visiblePart } = useZoom({ width: side, height: side }, content);
  const band = useBand(side);

  const cut = async () => {
    if (!uri || isCutting.current) return;
    isCutting.current = true;
    try {
      onCut(await cutPicture(uri, bandPart(visiblePart(), band.offset.value, side), COVER_WIDTH));
    } catch (error) {
      // The member can try again, or choose another picture.
      console.warn('The cover was not cut out.', error);
    }
    isCutting.current = false;
  };

  return (
    <View style={styles.page} onLayout={onLayout}>
      <NavBar title={I18n.t('me_player_card_cover')} onCloseClick={onClose} />
      <GestureDetector gesture={gesture}>
        <View
          {...windowProps}
          collapsable={false}
          role="img"
          aria-label={I18n.t('a11y_photo')}
          style={[styles.square, { width: side, height: side }]}
        >
          <Animated.View style={[content, style]}>
            {uri && (
              <Image
                source={{ uri }}
                contentFit="fill"
                allowDownscaling={false}
                onLoad={({ source }) => setShape({ width: source.width, height: source.height })}
                style={styles.fill}
              />
            )}
          </Animated.View>
          <Animated.View style={[styles.shade, styles.above, band.above]} />
          <Animated.View style={[styles.shade, styles.below, band.below]} />
          <GestureDetector gesture={band.gesture}>
            <Animated.View {...band.props} style={[styles.band, { height: bandHeight(side) }, band.style]}>
              <Image source={bandFrame} contentFit="fill" accessible={false} style={styles.fill} />
            </Animated.View>
          </GestureDetector>
        </View>
      </GestureDetector>
      <View style={styles.footer}>
        <PrimaryButton
          text={I18n.t('apply_selected')}
          disabled={!shape}
          onClick={cut}
          style={styles.button}
          fontStyle={styles.buttonText}
        />
      </View>
    </View>
  );
}

/** The band, dragged up and down in its square, or moved by keys and by a screen reader. */
function useBand(side: number) {
  const offset = useSharedValue(0);
  const thickness = bandHeight(side);
  const move = (distance: number) => {
    'worklet';
    offset.value = holdBand(offset.value + distance, side);
  };
  const gesture = Gesture.Pan()
    .maxPointers(1)
    .onChange(({ changeY }) => move(changeY));
  const props: ViewProps = {
    accessible: true,
    accessibilityRole: 'adjustable',
    accessibilityLabel: I18n.t('me_player_card_cover'),
    accessibilityActions: [{ name: 'increment' }, { name: 'decrement' }],
    onAccessibilityAction: ({ nativeEvent }: AccessibilityActionEvent) =>
      move(nativeEvent.actionName === 'increment' ? BAND_STEP : -BAND_STEP),
    ...(Platform.OS === 'web' && {
      tabIndex: 0,
      onKeyDown: (event: { nativeEvent: { key: string }; stopPropagation(): void }) => {
        const { key } = event.nativeEvent;
        if (key !== 'ArrowUp' && key !== 'ArrowDown') return;
        // The picture below answers to the same keys.
        event.stopPropagation();
        move(key === 'ArrowDown' ? BAND_STEP : -BAND_STEP);
      },
    }),
  };
  return {
    offset,
    gesture,
    props,
    style: useAnimatedStyle(() => ({ transform: [{ translateY: offset.value }] })),
    above: useAnimatedStyle(() => ({ height: offset.value })),
    below: useAnimatedStyle(() => ({ top: offset.value + thickness })),
  };
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: color.bar },
  square: { marginTop: GAP, alignSelf: 'center', overflow: 'hidden', alignItems: 'center', justifyContent: 'center' },
  fill: { flex: 1, width: '100%' },
  shade: { position: 'absolute', left: 0, right: 0, backgroundColor: color.mask, pointerEvents: 'none' },
  above: { top: 0 },
  below: { bottom: 0 },
  band: { position: 'absolute', top: 0, left: 0, right: 0 },
  footer: { position: 'absolute', left: space.l, right: space.l, bottom: BUTTON.bottom, flexDirection: 'row' },
  button: { height: BUTTON.height },
  buttonText: { fontSize: 16 },
});
