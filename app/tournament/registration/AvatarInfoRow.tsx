import type * as React from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { getImageSource } from '../../core/utils/images';
import { Avatar } from '../../ui/avatar/Avatar';
import type { ImageFrom } from '../../ui/avatar/FallbackImage';
import { Text } from '../../ui/Text';
import { color, space, type } from '../../ui/theme';
import { MaskBlock } from '../MaskBlock';

type AvatarInfoRowProps = {
  title?: string;
  subtitle?: string | null;
  avatar?: string | ImageFrom;
  isTeam?: boolean;
  mask?: boolean;
  style?: StyleProp<ViewStyle>;
  /** Stands at the end of the row. */
  children?: React.ReactNode;
};

/** A member or a team. */
export function AvatarInfoRow({ title, subtitle, avatar, isTeam, mask, style, children }: AvatarInfoRowProps) {
  return (
    <MaskBlock mask={mask} style={[mask === false && styles.bare, style]}>
      <View style={styles.row}>
        <Avatar gradient isTeam={isTeam} source={getImageSource(avatar as string) as ImageFrom} style={styles.avatar} />
        <View style={styles.texts}>
          <Text numberOfLines={2} style={styles.title}>
            {title}
          </Text>
          {!!subtitle && (
            <Text numberOfLines={1} style={styles.subtitle}>
              {subtitle}
            </Text>
          )}
        </View>
        {children}
      </View>
    </MaskBlock>
  );
}

const styles = StyleSheet.create({
  bare: { backgroundColor: 'transparent' },
  row: { flexDirection: 'row', alignItems: 'center', gap: space.l, paddingHorizontal: space.l, paddingVertical: 15 },
  avatar: { width: 40, height: 40 },
  texts: { flex: 1, gap: space.xs },
  title: { ...type.title, fontWeight: '700' },
  subtitle: { ...type.small, color: color.textSecondary },
});
