import * as React from 'react';
import type { SliderProps } from './Slider';

const THUMB = 24;

/**
 * The browser's own slider, unseen over a drawn one: it knows fingers, mouse and keys, and what to tell a screen reader, but
 * each browser draws it differently.
 */
export function Slider({
  value,
  minimum,
  maximum,
  step,
  onChange,
  disabled,
  tint,
  trackTint,
  accessibilityLabel,
}: SliderProps) {
  const [isFocused, setFocused] = React.useState(false);
  const share = maximum > minimum ? (value - minimum) / (maximum - minimum) : 0;
  const middle = `calc(${THUMB / 2}px + ${share} * (100% - ${THUMB}px))`;
  return (
    <div style={{ position: 'relative', height: 44, opacity: disabled ? 0.5 : 1 }}>
      <div style={{ ...LINE, right: 0, background: trackTint }} />
      <div style={{ ...LINE, width: middle, background: tint }} />
      <div
        style={{
          position: 'absolute',
          top: (44 - THUMB) / 2,
          left: `calc(${middle} - ${THUMB / 2}px)`,
          width: THUMB,
          height: THUMB,
          borderRadius: THUMB,
          background: 'white',
          boxShadow: isFocused ? `0 0 0 4px ${tint}` : undefined,
        }}
      />
      <input
        type="range"
        min={minimum}
        max={maximum}
        step={step}
        value={value}
        disabled={disabled}
        aria-label={accessibilityLabel}
        onChange={({ target }) => onChange(Number(target.value))}
        onFocus={({ target }) => setFocused(target.matches(':focus-visible'))}
        onBlur={() => setFocused(false)}
        style={{ position: 'absolute', inset: 0, width: '100%', height: 44, margin: 0, opacity: 0 }}
      />
    </div>
  );
}

const LINE = { position: 'absolute', top: 20, left: 0, height: 4, borderRadius: 2 } as const;

void ({ Slider } satisfies typeof import('./Slider'));
