import { useState } from 'react';
import { type LayoutChangeEvent, useWindowDimensions } from 'react-native';

export type Size = { width: number; height: number };

/** Size of a view that mostly fills the window, which stands in for it until the view is laid out. */
export function useBoxSize(): [size: Size, onLayout: (event: LayoutChangeEvent) => void] {
  const window = useWindowDimensions();
  const [measured, setMeasured] = useState<Size | null>(null);
  const onLayout = ({ nativeEvent: { layout } }: LayoutChangeEvent) => {
    const { width, height } = layout;
    if (width > 0 && (width !== measured?.width || height !== measured?.height)) setMeasured({ width, height });
  };
  return [measured ?? window, onLayout];
}
