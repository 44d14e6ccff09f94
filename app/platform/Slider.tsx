import NativeSlider from '@react-native-community/slider';

export interface SliderProps {
  value: number;
  minimum: number;
  maximum: number;
  step: number;
  onChange: (value: number) => void;
  disabled?: boolean;
  /** Of what is filled. */
  tint: string;
  /** Of what is left. */
  trackTint: string;
  accessibilityLabel: string;
}

/** Picks a number by dragging. */
export const Slider = ({ minimum, maximum, tint, trackTint, onChange, ...props }: SliderProps) => (
  <NativeSlider
    {...props}
    minimumValue={minimum}
    maximumValue={maximum}
    onValueChange={onChange}
    minimumTrackTintColor={tint}
    maximumTrackTintColor={trackTint}
    thumbTintColor="white"
    style={{ height: 44 }}
  />
);
