import { View } from 'react-native';
import { Text } from '../Text';
import { Avatar, ClubAvatar } from './Avatar';
import { CardBorderFrame } from './CardBorderFrame';
import { LevelAvatar } from './LevelAvatar';

const size = { width: 65, height: 65 };
const small = { width: 24, height: 24 };
const missing = { uri: 'missing' };
const row = { flexDirection: 'row', flexWrap: 'wrap', gap: 16 } as const;
const logo = require('../../assets/appIcon/icon.png');

export default [
  {
    name: 'Avatars: plain, shadow, member ring, team ring',
    render: () => (
      <View style={row}>
        <Avatar style={size} />
        <Avatar style={size} shadow />
        <Avatar style={size} gradient />
        <Avatar style={size} gradient isTeam source={logo} />
      </View>
    ),
  },
  {
    name: 'Rings: small ones, and around pictures that are missing',
    render: () => (
      <View style={row}>
        <Avatar style={small} gradient />
        <Avatar style={small} gradient isTeam source={logo} />
        <ClubAvatar style={small} gradient source={logo} />
        <Avatar style={size} gradient source={missing} />
        <Avatar style={size} gradient isTeam source={missing} />
        <ClubAvatar style={size} gradient />
      </View>
    ),
  },
  {
    name: 'Clubs: missing, plain, with frame',
    render: () => (
      <View style={row}>
        <ClubAvatar style={size} />
        <ClubAvatar style={size} source={logo} />
        <ClubAvatar style={size} source={logo} gradient />
      </View>
    ),
  },
  { name: 'Level avatar', render: () => <LevelAvatar level={42} avatar={require('../../assets/avatar/boy.jpg')} /> },
  {
    name: 'Card borders 0 to 5',
    render: () => (
      <View style={row}>
        {[0, 1, 2, 3, 4, 5].map((set) => (
          <View key={set} style={{ width: 136, height: 190 }}>
            <CardBorderFrame borderSet={set} childrenStyle={{ backgroundColor: 'rgb(30, 25, 52)', padding: 8 }}>
              <Text>{set}</Text>
            </CardBorderFrame>
          </View>
        ))}
      </View>
    ),
  },
];
