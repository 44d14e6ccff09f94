import type * as React from 'react';
import { Animated, type StyleProp, StyleSheet, type ViewStyle } from 'react-native';
import { DoubleTapGuard } from '../core/navigation/DoubleTapGuard';
import { useArrival } from '../ui/motion';
import { useGuardedClosing } from '../ui/popup/ClosingGuard';
import { useCardTouches } from '../ui/popup/cardTouches';
import { FocusLayer } from '../ui/popup/FocusLayer';

type OverlayProps = {
  /** Of the area in which the widget is drawn; it fills the screen unless told otherwise. */
  modalStyle?: StyleProp<ViewStyle>;
  /** A touch beside that area. */
  onMaskClick?: () => void;
  /** A touch in it that no control takes. */
  onContentClick?: () => void;
};

const nothing = () => {};

/** Shows a widget over the whole screen, while `enable` is on: it starts afresh each time. */
export function withOverlayModal<P extends object>(Widget: React.ComponentType<P>) {
  function Overlay({ modalStyle, onMaskClick = nothing, onContentClick = nothing, ...props }: OverlayProps & P) {
    const touches = useCardTouches({ onMaskClick, onContentClick });
    const opacity = useArrival();
    useGuardedClosing();
    return (
      <Animated.View style={[styles.mask, { opacity }]} {...touches.mask}>
        <FocusLayer style={[styles.content, modalStyle]} {...touches.card}>
          <Widget {...(props as unknown as P)} />
        </FocusLayer>
        <DoubleTapGuard />
      </Animated.View>
    );
  }

  return function OverlayGate({ enable = false, ...props }: { enable?: boolean } & OverlayProps & P) {
    return enable ? <Overlay {...(props as unknown as OverlayProps & P)} /> : null;
  };
}

const styles = StyleSheet.create({
  mask: { ...StyleSheet.absoluteFill, backgroundColor: 'rgba(0, 0, 0, 0.7)' },
  content: { flex: 1 },
});
