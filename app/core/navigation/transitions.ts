import {
  type StackCardStyleInterpolator,
  type StackNavigationOptions,
  type TransitionPreset,
  TransitionPresets,
} from '@react-navigation/stack';

/** How a screen comes over the one below it, and how it goes again. */
export type ScreenTransition = 'none' | 'fromBottom' | 'fromRight';

const AT_ONCE = { animation: 'timing', config: { duration: 0 } } as const;

/** The screen stands in its place or out of sight, and follows the finger that swipes it away. */
const beside: StackCardStyleInterpolator = ({ current, layouts }) => {
  const translateX = current.progress.interpolate({
    inputRange: [0, 1],
    outputRange: [layouts.screen.width, 0],
    extrapolate: 'clamp',
  });
  return { cardStyle: { transform: [{ translateX }] } };
};

/**
 * The library's own curve, without its last fifth of a second: by then the closing card has less than 10 points left to
 * go, and until it has ended the page beneath takes no tap.
 */
const withShortEnd = (preset: TransitionPreset): TransitionPreset => {
  const { open, close } = preset.transitionSpec;
  const shorter =
    close.animation === 'spring' ? { ...close, config: { ...close.config, restSpeedThreshold: 200 } } : close;
  return { ...preset, transitionSpec: { open, close: shorter } };
};

export const TRANSITIONS: Readonly<Record<ScreenTransition, StackNavigationOptions>> = {
  // Without an animation of no length the library wouldn't tell when the screen has come.
  none: {
    gestureDirection: 'horizontal',
    transitionSpec: { open: AT_ONCE, close: AT_ONCE },
    cardStyleInterpolator: beside,
  },
  fromBottom: withShortEnd(TransitionPresets.ModalSlideFromBottomIOS),
  fromRight: withShortEnd(TransitionPresets.SlideFromRightIOS),
};
