import { Image } from 'expo-image';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { I18n } from '../core/texts/I18n';
import { Avatar } from '../ui/avatar/Avatar';
import { Text } from '../ui/Text';
import { color, display } from '../ui/theme';

export interface FramedAvatarProps {
  /** Addresses of pictures. An avatar that is undefined is still to come. */
  avatar?: string | null;
  frame?: string | null;
  level?: number | string;
  style?: StyleProp<ViewStyle>;
}

const badge = require('../assets/avatar/level_background.png');

/** A member's picture in its frame, which has a place for the level. Without a frame the level brings its own. */
export function FramedAvatar({ avatar, frame, level, style }: FramedAvatarProps) {
  return (
    <View style={[styles.box, style]}>
      {avatar === undefined ? (
        <View style={[styles.avatar, styles.coming]} />
      ) : (
        <Avatar source={{ uri: avatar }} resizeMode="cover" accessible={false} style={styles.avatar} />
      )}
      {frame ? (
        <Image source={frame} contentFit="contain" accessible={false} style={styles.frame} />
      ) : (
        !!level && <Image source={badge} contentFit="contain" accessible={false} style={styles.badge} />
      )}
      {!!level && (
        <Text
          numberOfLines={1}
          ellipsizeMode="clip"
          accessibilityLabel={I18n.t('a11y_level', { level })}
          style={styles.level}
        >
          {level}
        </Text>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  box: { width: 146, height: 152, alignItems: 'center' },
  avatar: { position: 'absolute', top: 25, width: 97, height: 97, borderRadius: 37 },
  coming: { backgroundColor: color.raised },
  frame: { position: 'absolute', top: 4, width: 146, height: 146 },
  badge: { position: 'absolute', top: 108, width: 33, height: 35 },
  // The slot of the frames: 16 wide for two figures, and a little more for the hundreds.
  level: { ...display, position: 'absolute', top: 119, width: 26, fontSize: 10, lineHeight: 12, textAlign: 'center' },
});
