import { fireEvent, render, screen } from '@testing-library/react-native';
import { StyleSheet } from 'react-native';
import { PortalProvider } from '../popup/Portal';
import { color } from '../theme';
import { GradientProgressBar } from './GradientProgressBar';
import { HighlightText } from './HighlightText';
import { MenuButton } from './MenuButton';
import { OutlineButton } from './OutlineButton';
import { PrimaryButton } from './PrimaryButton';
import { StarRating } from './StarRating';

it.each([PrimaryButton, OutlineButton])('a button calls its owner unless it is disabled', (Button) => {
  const onClick = jest.fn();
  const { rerender } = render(<Button text="Save" onClick={onClick} disabled />);
  fireEvent.press(screen.getByText('Save'));
  expect(onClick).not.toHaveBeenCalled();
  rerender(<Button text="Save" onClick={onClick} />);
  fireEvent.press(screen.getByRole('button', { name: 'Save' }));
  expect(onClick).toHaveBeenCalledTimes(1);
});

it('a menu button acts at once, or only through its one option', () => {
  const onPress = jest.fn();
  const { rerender } = render(<MenuButton text="Follow" onPress={onPress} />, { wrapper: PortalProvider });
  fireEvent.press(screen.getByText('Follow'));
  expect(onPress).toHaveBeenCalledTimes(1);
  rerender(<MenuButton isMenu isBorderButton text="Following" optionText="Unfollow" onPress={onPress} />);
  fireEvent.press(screen.getByRole('button', { name: 'Following' }));
  expect(onPress).toHaveBeenCalledTimes(1);
  fireEvent.press(screen.getByRole('menuitem', { name: 'Unfollow' }));
  expect(onPress).toHaveBeenCalledTimes(2);
  expect(screen.queryByRole('menuitem')).toBeNull();
});

it.each([
  [0.5, 100, '50%'],
  [1.4, 0, '140%'],
  [-0.2, 200, '-20%'],
  [0.07, 186, '7%'],
])('progress %s leaves %s of 200 open and reads %s', (progress, right, label) => {
  render(<GradientProgressBar progress={progress} tag />);
  const rightOf = () => StyleSheet.flatten(screen.getByTestId('progress-fill').props.style).right;
  expect(rightOf()).toBe('100%');
  fireEvent(screen.root, 'layout', { nativeEvent: { layout: { width: 200 } } });
  expect(rightOf()).toBe(right);
  expect(screen.getByText(label)).toBeOnTheScreen();
});

it.each([
  [3.7, 3],
  ['2.9', 2],
  ['none', 0],
  [9, 5],
])('a rating of %s shows %s full stars', (rating, full) => {
  render(<StarRating rating={rating} />);
  expect(screen.queryAllByTestId('star_full')).toHaveLength(full);
});

it('stars can be chosen only when that is said', () => {
  const selectedStar = jest.fn();
  const { rerender } = render(<StarRating selectedStar={selectedStar} />);
  expect(screen.queryAllByRole('radio')).toHaveLength(0);
  rerender(<StarRating selectedStar={selectedStar} disabled={false} />);
  fireEvent.press(screen.getByRole('radio', { name: '4/5' }));
  expect(selectedStar).toHaveBeenCalledWith(4);
});

it.each([
  ['Dragon Slayer', 'SLAY', 'Slay'],
  ['İstanbul Gençlik', 'GENÇ', 'Genç'],
  ['Dragon Slayer', '', null],
  ['Dragon Slayer', 'cat', null],
])('in "%s" the search for "%s" lights up %s', (name, searchText, match) => {
  render(<HighlightText name={name} searchText={searchText} />);
  expect(screen.root).toHaveTextContent(name);
  const lit = screen
    .queryAllByText(/./)
    .filter((text) => StyleSheet.flatten(text.props.style).color === color.highlight);
  expect(lit.map((text) => text.props.children)).toEqual(match === null ? [] : [match]);
});
