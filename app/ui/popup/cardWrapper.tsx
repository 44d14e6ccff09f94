import { observer } from 'mobx-react';
import type * as React from 'react';
import { Animated, type StyleProp, StyleSheet, type ViewStyle } from 'react-native';
import { DoubleTapGuard } from '../../core/navigation/DoubleTapGuard';
import { AboveKeyboard } from '../../platform/keyboard';
import { growing, useArrival } from '../motion';
import { color, Theme } from '../theme';
import { useGuardedClosing } from './ClosingGuard';
import { useCardTouches } from './cardTouches';
import { FocusLayer } from './FocusLayer';

export type CardProps = {
  enable?: boolean;
  /** A touch beside the card. */
  onMaskClick?: () => void;
  /** A touch on the card that no control in it takes. */
  onContentClick?: () => void;
  theme?: Theme;
};

const nothing = () => {};

/**
 * The common part of popup and modal cards. While `enable` is off nothing exists, so the widget in the card starts
 * afresh each time it is shown.
 */
export function cardWrapper<P extends object>(
  Widget: React.ComponentType<P>,
  maskStyle: StyleProp<ViewStyle>,
  cardStyle: StyleProp<ViewStyle>,
  ground: React.ReactNode = null,
) {
  function Card({ onMaskClick = nothing, onContentClick = nothing, theme = Theme.Light, ...props }: CardProps & P) {
    const touches = useCardTouches({ onMaskClick, onContentClick });
    const arrival = useArrival();
    const onMaskLayout = useGuardedClosing();
    const content = { ...props, onMaskClick, onContentClick, theme };
    const { title, desc } = props as { title?: unknown; desc?: unknown };
    const label = [title, desc].find((text) => typeof text === 'string') as string | undefined;
    return (
      <Animated.View style={[StyleSheet.absoluteFill, { opacity: arrival }]} onLayout={onMaskLayout} {...touches.mask}>
        <AboveKeyboard style={[styles.mask, maskStyle]}>
          <FocusLayer style={[cardStyle, growing(arrival)]} accessibilityLabel={label} {...touches.card}>
            {ground}
            <Widget {...(content as unknown as P)} />
          </FocusLayer>
          <DoubleTapGuard />
        </AboveKeyboard>
      </Animated.View>
    );
  }

  return observer(function CardGate({ enable = false, ...props }: CardProps & P) {
    return enable ? <Card {...(props as unknown as CardProps & P)} /> : null;
  });
}

const styles = StyleSheet.create({ mask: { ...StyleSheet.absoluteFill, backgroundColor: color.cardMask } });
