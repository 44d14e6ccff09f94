import { render, screen } from '@testing-library/react-native';
import { StyleSheet, View } from 'react-native';
import { Text } from '../Text';
import { FlexView, Px } from './Px';
import { posize } from './posize';
import { pxLayout } from './pxLayout';
import pxCases from './pxTracks.cases.json';
import cases from './tracks.cases.json';

type Case = { track: string; fills?: boolean; x?: object; y?: object; error?: string };

const Posized = posize(View);
const LaidOut = pxLayout(View);
const styleOf = (testID: string) => StyleSheet.flatten(screen.getByTestId(testID).props.style);

const draw = {
  posize: ({ track, fills }: Case) => render(<Posized pxFlow={!fills} pxHorizontal={[track]} pxVertical={[track]} />),
  pxLayout: ({ track, fills }: Case) => render(<LaidOut layout={{ xy: [[track], [track]], absolute: fills }} />),
};
const boxes = { posize: { x: 'posize-body', y: 'posize-horizontal' }, pxLayout: { x: 'box', y: 'box-vertical' } };

// A box has these from its place in the tree; the rest is what the track sets.
const ofTrack = ({ position, flexDirection, pointerEvents, ...style }: Record<string, unknown>) => style;

describe.each(['posize', 'pxLayout'] as const)('%s', (frontEnd) => {
  it.each(cases[frontEnd] as Case[])('gives track "$track" its styles', (given) => {
    if (given.error) {
      jest.spyOn(console, 'error').mockImplementation(() => {});
      expect(() => draw[frontEnd](given)).toThrow(given.error);
      return;
    }
    draw[frontEnd](given);
    expect(ofTrack(styleOf(boxes[frontEnd].x))).toEqual(given.x);
    expect(ofTrack(styleOf(boxes[frontEnd].y))).toEqual(given.y);
  });
});

it.each(pxCases)('Px gives "$tracks" on axis $axis its styles', ({ axis, tracks, styles }) => {
  const { toJSON } = render(
    <View>
      <FlexView track={tracks} across={axis === 'x'} />
    </View>,
  );
  const drawn = (toJSON() as unknown as { children: { props: { style: object } }[] }).children;
  expect(drawn.map((box) => ofTrack(StyleSheet.flatten(box.props.style) as never))).toEqual(styles);
});

it.each([
  ['Px', '16px minmax( 0px, 1fr) 16px', 'parse minmax( not support'],
  ['Px', '16px ', 'parse  not support'],
  ['Px', '16px 16px', 'FlexView not support'],
  ['Px', '1fr minmax(0px, 1fr) 1px 1fr 1fr', 'FlexView not support'],
  ['posize', '16px 16px', 'not support'],
])('%s refuses "%s"', (frontEnd, tracks, message) => {
  jest.spyOn(console, 'error').mockImplementation(() => {});
  const element = frontEnd === 'Px' ? <Px x={tracks} /> : <Posized pxHorizontal={tracks.split(' ')} />;
  expect(() => render(element)).toThrow(message);
});

it('keeps an element between its fillers, which take no touch', () => {
  render(
    <Posized pxHorizontal={['1px', '2px', 'auto', '3px', '4px']} pxVertical={['5px', 'auto', '6px']} testID="widget" />,
  );
  const row = screen.getByTestId('posize-horizontal');
  expect(row.children.map((box) => (box as unknown as { props: { testID: string } }).props.testID)).toEqual([
    'posize-left',
    'posize-leftSpace',
    'posize-body',
    'posize-rightSpace',
    'posize-right',
  ]);
  expect(screen.getByTestId('posize-body')).toContainElement(screen.getByTestId('widget'));
  for (const box of ['posize-vertical', 'posize-top', 'posize-horizontal', 'posize-left', 'posize-body']) {
    expect(styleOf(box).pointerEvents).toBe('box-none');
  }
});

it('draws nothing without display, and the empty boxes of what is invisible', () => {
  render(<Posized pxDisplay={false} pxHorizontal={['nonsense']} testID="widget" />);
  expect(screen.toJSON()).toBeNull();
  render(<Posized pxVisible={false} pxHorizontal={['20px']} testID="widget" />);
  expect(styleOf('posize-body').width).toBe(20);
  expect(screen.queryByTestId('widget')).toBeNull();
});

it('puts the container around the element and the styles on their boxes', () => {
  render(
    <Px
      container={View}
      containerProps={{ testID: 'container', style: { padding: 1 } }}
      areaStyle={{ margin: 2 }}
      id="it"
    >
      <Text>content</Text>
    </Px>,
  );
  const container = screen.getByTestId('container');
  expect(StyleSheet.flatten(container.props.style)).toEqual({ flex: 1, padding: 1 });
  expect(container).toContainElement(screen.getByText('content'));
  expect(StyleSheet.flatten(container.parent?.parent?.props.style)).toMatchObject({ margin: 2 });
});
