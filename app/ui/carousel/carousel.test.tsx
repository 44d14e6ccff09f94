import { act, render, screen } from '@testing-library/react-native';
import { Text } from '../Text';
import { CarouselView } from './CarouselView';
import { PageDots } from './PageDots';

const card = (name: string) => <Text>{name}</Text>;
const arrows = { onPrev: jest.fn(), onNext: jest.fn() };

it.each([
  [null, 0],
  [[], 0],
  [['one'], 0],
  [['one', 'two'], 2],
])('cards %j have %s arrows', async (data, count) => {
  render(<CarouselView data={data} renderCard={card} {...arrows} />);
  await act(async () => {}); // the carousel measures itself
  expect(screen.queryAllByRole('button')).toHaveLength(count);
});

it.each([
  [2, [false, false, true, false]],
  [4, [false, false, false, false]],
])('marks dot %s', (index, expected) => {
  render(<PageDots length={4} index={index} />);
  const dots = screen.getAllByTestId(/page-dot/, { includeHiddenElements: true });
  expect(dots.map(({ props }) => props.testID === 'page-dot-active')).toEqual(expected);
});
