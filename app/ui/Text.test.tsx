import { render, screen } from '@testing-library/react-native';
import { Platform, processColor, StyleSheet } from 'react-native';
import { Text, TextInput } from './Text';
import { color } from './theme';

it('does not grow with the font size set on the phone', () => {
  render(<Text>Hello</Text>);
  expect(screen.getByText('Hello').props.allowFontScaling).toBe(false);
});

it('is drawn as wide as it is measured on Android phones with bold text', () => {
  render(<Text>Hello</Text>);
  // React Native leaves letters without a style, weight or family of their own to the system, which makes them bold.
  expect(screen.getByText('Hello')).toHaveStyle({ fontStyle: 'normal' });
});

it('has room for its last line on iPhones, wherever it stands on a page', () => {
  render(<Text style={{ lineHeight: 20 }}>Hello</Text>);
  const { lineHeight = 0 } = StyleSheet.flatten(screen.getByText('Hello').props.style);
  // React Native takes the height from the rounded places of both ends.
  const top = 2020 + 1 / 3;
  const height = Math.fround(top + 4 * 20) - Math.fround(top);
  expect(height).toBeLessThan(4 * 20);
  expect(4 * lineHeight).toBeLessThan(height);
});

it('shows selected text through what marks it on Android, which lays the colour there as it is', () => {
  const phone = jest.replaceProperty(Platform, 'OS', 'android');
  render(<TextInput selectionColor={color.accent} value="Hello" />);
  phone.restore();
  const { selectionColor, cursorColor } = screen.getByDisplayValue('Hello').props;
  const alpha = (Number(processColor(selectionColor)) >>> 24) / 255;
  expect(alpha).toBeLessThan(0.5);
  expect(cursorColor).toBe(color.accent);
});
