import { Image } from 'expo-image';
import { StyleSheet, View } from 'react-native';
import { Text } from '../Text';
import { Avatar } from './Avatar';
import type { ImageFrom } from './FallbackImage';

const ring = require('../../assets/avatar/avatar_circle_background.png');
const badge = require('../../assets/avatar/level_background.png');

export type LevelAvatarProps = { level?: string | number; avatar?: ImageFrom | string | null };

/** A member's picture in its large frame, with the level they have reached. */
export function LevelAvatar({ level, avatar }: LevelAvatarProps) {
  return (
    <View style={styles.frame}>
      <Image source={ring} accessible={false} style={StyleSheet.absoluteFill} />
      <Avatar
        source={typeof avatar === 'string' ? { uri: avatar } : avatar}
        resizeMode="cover"
        accessible={false}
        style={styles.avatar}
      />
      <View style={styles.badge}>
        <Image source={badge} accessible={false} style={StyleSheet.absoluteFill} />
        <Text numberOfLines={1} style={styles.level}>
          {level}
        </Text>
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  frame: { width: 150, height: 150, alignItems: 'center', justifyContent: 'center' },
  avatar: { width: 120, height: 120, borderRadius: 75 },
  badge: { position: 'absolute', bottom: 0, width: 35, height: 35, alignItems: 'center', justifyContent: 'center' },
  level: { fontSize: 12, fontWeight: '600', left: 1 },
});
