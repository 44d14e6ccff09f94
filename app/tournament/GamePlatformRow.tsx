import type { ImageStyle } from 'expo-image';
import { type StyleProp, StyleSheet, type TextStyle, View, type ViewStyle } from 'react-native';
import { FallbackImage } from '../ui/avatar/FallbackImage';
import { Picture, type PictureSource } from '../ui/Picture';
import { Text } from '../ui/Text';
import { color, radius, space } from '../ui/theme';

export type GamePlatformRowProps = {
  gameName?: string;
  gameIcon?: string | null;
  platformIcons?: readonly PictureSource[];
  gameIconStyle?: StyleProp<ImageStyle>;
  gameNameStyle?: StyleProp<TextStyle>;
  style?: StyleProp<ViewStyle>;
};

/** The game, and what it is played on. */
export function GamePlatformRow({
  gameName,
  gameIcon,
  platformIcons = [],
  gameIconStyle,
  gameNameStyle,
  style,
}: GamePlatformRowProps) {
  return (
    <View style={[styles.row, style]}>
      <FallbackImage source={{ uri: gameIcon }} accessible={false} style={[styles.icon, gameIconStyle]} />
      <Text numberOfLines={1} style={[styles.name, gameNameStyle]}>
        {gameName}
      </Text>
      {platformIcons.length > 0 && (
        <View style={styles.platforms}>
          {platformIcons.map((icon, place) => (
            // biome-ignore lint/suspicious/noArrayIndexKey: the icons of a tournament never change
            <Picture key={place} source={icon} width={18} tint={color.textSecondary} />
          ))}
        </View>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: space.m },
  icon: { width: 24, height: 24, borderRadius: radius.small },
  name: { flex: 1, fontSize: 16, lineHeight: 22 },
  platforms: { flexDirection: 'row', gap: 10 },
});
