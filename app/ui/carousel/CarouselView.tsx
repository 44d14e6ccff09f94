import Previous from '@phosphor-icons/core/assets/regular/caret-left.svg';
import Next from '@phosphor-icons/core/assets/regular/caret-right.svg';
import type * as React from 'react';
import { useImperativeHandle, useRef, useState } from 'react';
import { type ActivityIndicatorProps, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { Carousel, type CarouselRef } from 'react-native-reanimated-carousel';
import { I18n } from '../../core/texts/I18n';
import { BusyIndicator } from '../bars/BusyIndicator';
import { Touchable } from '../buttons/Touchable';
import { color } from '../theme';
import { useBoxSize } from '../useBoxSize';
import { PageDots } from './PageDots';
import { leaveVerticalSwipes, SNAP, useAutoplay, useBrowserTurning } from './useTurning';

const THEME = { Dark: 'dark', Light: 'light' } as const;

/** What an owner can do with a carousel through its reference. */
export type CarouselControl = Pick<CarouselRef, 'next' | 'prev' | 'scrollTo'> & {
  startAutoplay(): void;
  stopAutoplay(): void;
};

/** Settings of the turning cards; what isn't given stays as the carousel has it. */
export type CarouselSettings = {
  loop?: boolean;
  autoplay?: boolean;
  /** Milliseconds until the first turn, also after the member has let go of the cards. */
  autoplayDelay?: number;
  autoplayInterval?: number;
  itemWidth?: number;
  sliderWidth?: number;
  firstItem?: number;
  scrollEnabled?: boolean;
  containerCustomStyle?: StyleProp<ViewStyle>;
  /** Called with the card that is about to snap into place. */
  onBeforeSnapToItem?: (index: number) => void;
  onSnapToItem?: (index: number) => void;
};

export type CarouselViewProps<Card> = {
  data?: readonly Card[] | null;
  renderCard?: (card: Card, index: number) => React.ReactNode;
  carouselRef?: React.Ref<CarouselControl>;
  onSnapToItem?: (index: number) => void;
  /** The current card, for the dots. The owner keeps it, from `onSnapToItem`. */
  index?: number;
  loading?: boolean;
  theme?: (typeof THEME)[keyof typeof THEME];
  busyCursorProps?: ActivityIndicatorProps | null;
  onPrev?: (() => void) | null;
  onNext?: (() => void) | null;
  indicatorStyle?: StyleProp<ViewStyle>;
  indicatorDotStyle?: StyleProp<ViewStyle>;
  indicatorActiveStyle?: StyleProp<ViewStyle>;
  carouselProps?: CarouselSettings | null;
  style?: StyleProp<ViewStyle>;
};

/** Cards as wide as the window, one at a time, that turn by themselves. */
export function CarouselView<Card>({
  data,
  renderCard,
  carouselRef,
  onSnapToItem,
  index = 1,
  loading = false,
  theme = THEME.Light,
  busyCursorProps,
  onPrev,
  onNext,
  indicatorStyle,
  indicatorDotStyle,
  indicatorActiveStyle,
  carouselProps,
  style,
}: CarouselViewProps<Card>) {
  const [{ width }, onLayout] = useBoxSize();
  const control = useRef<CarouselRef>(null);
  const [isStopped, setIsStopped] = useState(false);
  const cards = data ?? [];
  const hasSeveral = cards.length > 1;
  const settings = {
    loop: true,
    autoplay: true,
    autoplayDelay: 2000,
    autoplayInterval: 3000,
    itemWidth: width,
    sliderWidth: width,
    firstItem: 0,
    scrollEnabled: true,
    onSnapToItem,
    ...carouselProps,
  };
  const autoplay = useAutoplay(control, {
    isOn: settings.autoplay && !isStopped && hasSeveral,
    delay: settings.autoplayDelay,
    interval: settings.autoplayInterval,
  });
  const turning = useBrowserTurning(control, hasSeveral && settings.scrollEnabled, `${index + 1} / ${cards.length}`);

  useImperativeHandle(carouselRef, () => ({
    next: (options) => control.current?.next(options),
    prev: (options) => control.current?.prev(options),
    scrollTo: (options) => control.current?.scrollTo(options),
    startAutoplay: () => setIsStopped(false),
    stopAutoplay: () => setIsStopped(true),
  }));

  const coming = useRef(settings.firstItem);
  const announce = (progress: number) => {
    const next = Math.round(progress) % cards.length;
    if (next === coming.current) return;
    coming.current = next;
    settings.onBeforeSnapToItem?.(next);
  };

  const iconColor = theme === THEME.Dark ? color.text : DARK_BLUE;
  return (
    <View style={[styles.box, style]} onLayout={onLayout}>
      {loading && (
        <View style={styles.busy}>
          <BusyIndicator color={iconColor} {...busyCursorProps} />
        </View>
      )}
      {cards.length > 0 && (
        <View {...autoplay} {...turning} style={[styles.cards, { width: settings.sliderWidth }]}>
          <Carousel
            ref={control}
            data={cards as Card[]}
            renderItem={({ item, index: at }) => <View style={styles.fill}>{renderCard?.(item, at)}</View>}
            defaultIndex={settings.firstItem}
            loop={settings.loop && hasSeveral}
            scrollEnabled={settings.scrollEnabled && hasSeveral}
            itemSize={settings.itemWidth}
            animation={SNAP}
            onConfigurePanGesture={leaveVerticalSwipes}
            onProgressChange={settings.onBeforeSnapToItem && announce}
            onSnapToItem={settings.onSnapToItem}
            style={[styles.fill, settings.containerCustomStyle, loading && styles.hidden]}
          />
        </View>
      )}
      <PageDots
        length={cards.length}
        index={index}
        style={[styles.dots, indicatorStyle]}
        dotStyle={indicatorDotStyle}
        activeStyle={indicatorActiveStyle}
      />
      {hasSeveral && onPrev && (
        <Touchable onPress={onPrev} accessibilityLabel={I18n.t('a11y_previous')} style={[styles.arrow, styles.left]}>
          <Previous width={24} height={24} fill={iconColor} />
        </Touchable>
      )}
      {hasSeveral && onNext && (
        <Touchable onPress={onNext} accessibilityLabel={I18n.t('btn_next')} style={[styles.arrow, styles.right]}>
          <Next width={24} height={24} fill={iconColor} />
        </Touchable>
      )}
    </View>
  );
}
CarouselView.THEME = THEME;

const DARK_BLUE = 'rgb(0, 26, 43)';

const styles = StyleSheet.create({
  box: { flex: 1, width: '100%', alignItems: 'center' },
  cards: { flex: 1 },
  fill: { flex: 1, width: '100%' },
  hidden: { opacity: 0 },
  busy: { ...StyleSheet.absoluteFill, alignItems: 'center', justifyContent: 'center', pointerEvents: 'none' },
  dots: { position: 'absolute', bottom: 22 },
  arrow: { position: 'absolute', top: 0, bottom: 0, width: 32, alignItems: 'center', justifyContent: 'center' },
  left: { left: 0 },
  right: { right: 0 },
});
