import type { SliderProps } from './Slider';

/** The browser's own: it knows fingers, mouse and keys, and what to tell a screen reader. */
export const Slider = ({
  value,
  minimum,
  maximum,
  step,
  onChange,
  disabled,
  tint,
  trackTint,
  accessibilityLabel,
}: SliderProps) => (
  <input
    type="range"
    min={minimum}
    max={maximum}
    step={step}
    value={value}
    disabled={disabled}
    aria-label={accessibilityLabel}
    onChange={({ target }) => onChange(Number(target.value))}
    style={{
      width: '100%',
      height: 44,
      margin: 0,
      accentColor: tint,
      // Outside of the track, which takes the browser's colour for dark pages.
      colorScheme: 'dark',
      background: 'transparent',
      outlineColor: trackTint,
      opacity: disabled ? 0.5 : 1,
      touchAction: 'none',
    }}
  />
);

void ({ Slider } satisfies typeof import('./Slider'));
