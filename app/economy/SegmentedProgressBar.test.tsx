import { fireEvent, render, screen } from '@testing-library/react-native';
import { StyleSheet } from 'react-native';
import { SegmentedProgressBar } from './SegmentedProgressBar';

const layout = (width: number) => ({ nativeEvent: { layout: { width } } });

it.each([
  [undefined, [0, 0]],
  [0, []],
  [0.25, [0]],
  [0.3, [0, 80]],
  [1, [0, 0, 0, 0]],
  [1.7, [0, 0, 0, 0]],
  [-1, []],
  // A level that needs no experience: 0 / 0, and 5 / 0.
  [Number.NaN, []],
  [Number.POSITIVE_INFINITY, [0, 0, 0, 0]],
])('progress %s leaves %j free in the segments that it reaches', (progress, expected) => {
  render(<SegmentedProgressBar progress={progress} />);
  expect(screen.queryAllByTestId('segment-fill')).toEqual([]);
  const segments = screen.getAllByTestId('segment');
  fireEvent(segments[0], 'layout', layout(100));
  const rights = screen.queryAllByTestId('segment-fill').map(({ props }) => StyleSheet.flatten(props.style).right);
  expect([segments.length, rights]).toEqual([4, expected]);
});
