import { type StyleProp, StyleSheet, type TextStyle, View } from 'react-native';
import { Avatar } from '../ui/avatar/Avatar';
import { Touchable } from '../ui/buttons/Touchable';
import { RowSkeleton, type SkeletonRow } from '../ui/list/Skeleton';
import { Text } from '../ui/Text';
import { color, space } from '../ui/theme';

export interface ChatFriendProps {
  /** Address of the picture, or one of the app; without either only the name stands there. */
  avatar?: string | number | null;
  text?: string;
  isTeam?: boolean;
  circleAvatar?: boolean;
  textStyle?: StyleProp<TextStyle>;
  onClick?: () => void;
}

/** Somebody to write to: a picture and a name. */
export function ChatFriend({ avatar, text = '', isTeam, circleAvatar, textStyle, onClick }: ChatFriendProps) {
  return (
    <Touchable onPress={onClick} disabled={!onClick} accessibilityLabel={text} style={styles.row}>
      {!!avatar && (
        <View style={circleAvatar && styles.circle}>
          <Avatar
            source={typeof avatar === 'number' ? avatar : { uri: avatar }}
            gradient
            isTeam={isTeam}
            style={styles.avatar}
          />
        </View>
      )}
      <Text numberOfLines={1} style={[styles.name, textStyle]}>
        {text}
      </Text>
    </Touchable>
  );
}

export const ChatFriendSkeleton: SkeletonRow = () => (
  <RowSkeleton height={ROW_HEIGHT} picture={42} gap={space.l} lines={1} />
);

const ROW_HEIGHT = 57;

const styles = StyleSheet.create({
  row: {
    height: ROW_HEIGHT,
    flexDirection: 'row',
    alignItems: 'center',
    gap: space.l,
    paddingHorizontal: 18,
    backgroundColor: color.bar,
  },
  avatar: { width: 42, height: 42 },
  circle: { borderRadius: 21, overflow: 'hidden' },
  name: { flexShrink: 1, fontSize: 18, lineHeight: 24 },
});
