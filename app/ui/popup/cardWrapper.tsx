import { observer } from 'mobx-react';
import type * as React from 'react';
import { type StyleProp, StyleSheet, type ViewStyle } from 'react-native';
import { DoubleTapGuard } from '../../core/navigation/DoubleTapGuard';
import { AboveKeyboard } from '../../platform/keyboard';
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
) {
  function Card({ onMaskClick = nothing, onContentClick = nothing, theme = Theme.Light, ...props }: CardProps & P) {
    const touches = useCardTouches({ onMaskClick, onContentClick });
    useGuardedClosing();
    const content = { ...props, onMaskClick, onContentClick, theme };
    const { title, desc } = props as { title?: unknown; desc?: unknown };
    const label = [title, desc].find((text) => typeof text === 'string') as string | undefined;
    return (
      <AboveKeyboard style={[styles.mask, maskStyle]} {...touches.mask}>
        <FocusLayer style={cardStyle} accessibilityLabel={label} {...touches.card}>
          <Widget {...(content as unknown as P)} />
        </FocusLayer>
        <DoubleTapGuard />
      </AboveKeyboard>
    );
  }

  return observer(function CardGate({ enable = false, ...props }: CardProps & P) {
    return enable ? <Card {...(props as unknown as CardProps & P)} /> : null;
  });
}

const styles = StyleSheet.create({ mask: { ...StyleSheet.absoluteFill, backgroundColor: color.cardMask } });
