import { CardStyleInterpolators, type StackNavigationOptions, TransitionPresets } from '@react-navigation/stack';

/** How a screen comes over the one below it, and how it goes again. */
export type ScreenTransition = 'none' | 'fromBottom' | 'fromRight';

const AT_ONCE = { animation: 'timing', config: { duration: 0 } } as const;

export const TRANSITIONS: Readonly<Record<ScreenTransition, StackNavigationOptions>> = {
  // Without an animation of no length the library wouldn't tell when the screen has come.
  none: {
    gestureDirection: 'horizontal',
    transitionSpec: { open: AT_ONCE, close: AT_ONCE },
    cardStyleInterpolator: CardStyleInterpolators.forNoAnimation,
  },
  fromBottom: TransitionPresets.ModalSlideFromBottomIOS,
  fromRight: TransitionPresets.SlideFromRightIOS,
};
