import { observer } from 'mobx-react';
import type * as React from 'react';
import { useRef } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { Carousel, type CarouselRef } from 'react-native-reanimated-carousel';
import { I18n } from '../../core/texts/I18n';
import { BusyIndicator } from '../bars/BusyIndicator';
import { Touchable } from '../buttons/Touchable';
import { LitEdge } from '../surface/Light';
import { Text } from '../Text';
import { color, radius, space, type } from '../theme';
import { useBoxSize } from '../useBoxSize';
import { leaveVerticalSwipes, SNAP, useBrowserTurning } from './useTurning';

export const CARD_WIDTH = 216;

export type CarouselSectionProps<Card> = {
  viewModel: {
    /** Key of a text. */
    title: string;
    /** Empty: not loaded yet. */
    list: readonly Card[];
    moreClick: () => void;
  };
  renderContent?: (card: Card) => React.ReactNode;
  containerStyle?: StyleProp<ViewStyle>;
  contentStyle?: StyleProp<ViewStyle>;
};

/** A titled row of cards that are swiped by hand, with a link to all of them. */
export const CarouselSection = observer(function CarouselSection<Card>({
  viewModel,
  renderContent,
  containerStyle,
  contentStyle,
}: CarouselSectionProps<Card>) {
  const [{ width }, onLayout] = useBoxSize();
  const control = useRef<CarouselRef>(null);
  const { title, list } = viewModel;
  const turning = useBrowserTurning(control, list.length > 1, I18n.t(title));
  // Fewer cards would show up twice next to each other.
  const canLoop = (list.length - 1) * CARD_WIDTH >= width;
  const more = I18n.t('btn_more');
  return (
    <View style={styles.section}>
      <LitEdge />
      <View style={styles.header}>
        <Text role="heading" numberOfLines={2} style={styles.title}>
          {I18n.t(title)}
        </Text>
        <Touchable
          onPress={() => viewModel.moreClick()}
          accessibilityRole="link"
          accessibilityLabel={`${more}, ${I18n.t(title)}`}
          drawnHeight={type.body.lineHeight}
          drawnWidth={28}
        >
          <Text style={styles.more}>{more}</Text>
        </Touchable>
      </View>
      <View {...turning} onLayout={onLayout} style={[styles.strip, containerStyle]}>
        {list.length === 0 ? (
          <BusyIndicator color={color.text} style={styles.busy} />
        ) : (
          <Carousel
            ref={control}
            data={list as Card[]}
            renderItem={({ item }) => {
              const content = renderContent?.(item);
              return (
                <View style={styles.fill}>{content && <View style={[styles.card, contentStyle]}>{content}</View>}</View>
              );
            }}
            loop={canLoop}
            itemSize={CARD_WIDTH}
            animation={SNAP}
            onConfigurePanGesture={leaveVerticalSwipes}
            style={styles.fill}
          />
        )}
      </View>
    </View>
  );
}) as <Card>(props: CarouselSectionProps<Card>) => React.ReactElement;

const styles = StyleSheet.create({
  section: { backgroundColor: color.post },
  header: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    gap: space.m,
    paddingHorizontal: space.l,
    paddingTop: space.m,
  },
  title: { ...type.section, flexShrink: 1 },
  more: { ...type.body, color: color.accent },
  strip: { height: 265, width: '100%', paddingVertical: 16 },
  fill: { flex: 1, width: '100%' },
  busy: { marginTop: 84 },
  card: {
    flex: 1,
    marginLeft: 16,
    borderRadius: radius.card,
    overflow: 'hidden',
    backgroundColor: color.raised,
  },
});
