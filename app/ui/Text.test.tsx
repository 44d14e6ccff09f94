import { render, screen } from '@testing-library/react-native';
import { Text } from './Text';

it('does not grow with the font size set on the phone', () => {
  render(<Text>Hello</Text>);
  expect(screen.getByText('Hello').props.allowFontScaling).toBe(false);
});
