import { View } from 'react-native';
import { Text } from '../Text';
import { color } from '../theme';
import { Px } from './Px';
import { posize } from './posize';
import { pxLayout } from './pxLayout';

const cell = { flex: 1, minHeight: 40, backgroundColor: color.tabAccent };
const Posized = posize(View);
const LaidOut = pxLayout(View);

export default [
  {
    name: 'Px: fixed sides, a cell that takes the rest',
    wide: true,
    render: () => (
      <Px x="16px minmax(0px, 343fr) 16px" y="0px 40px 0px" debug style={cell}>
        <Text>16 · free · 16</Text>
      </Px>
    ),
  },
  {
    name: 'Px: in the middle',
    render: () => (
      <Px x="137fr 100px 138fr" y="0px 40px 0px" debug style={cell}>
        <Text>100</Text>
      </Px>
    ),
  },
  {
    name: 'posize: near the right edge',
    render: () => (
      <Posized pxHorizontal={['373fr', '40px', '21px']} pxVertical={['40px']} style={cell}>
        <Text>40</Text>
      </Posized>
    ),
  },
  {
    name: 'pxLayout: one record of a table',
    render: () => <LaidOut layout={{ xy: [['16px', 'minmax(0px, 343fr)', '16px'], ['40px']], style: cell }} pxDebug />,
  },
];
