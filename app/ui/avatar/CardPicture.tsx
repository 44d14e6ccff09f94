import type * as React from 'react';
import { StyleSheet, View } from 'react-native';
import { Picture } from '../Picture';
import { Text } from '../Text';
import { color, display } from '../theme';
import { Avatar } from './Avatar';
import { FallbackImage } from './FallbackImage';

export type CardPictureProps = {
  /** Addresses of pictures. */
  picture?: string | null;
  border?: string | null;
  level?: number | string | null;
  isTeam?: boolean;
  children?: React.ReactNode;
};

/** It reaches so far into the cover above. */
const RISE = 28;
/** What it takes of the box under the cover. */
export const CARD_PICTURE_HEIGHT = 109 + 8 - RISE;
export const CARD_PICTURE_WIDTH = 131;

/**
 * Whom a card is about, over the lower edge of the cover. Most frames have a slot for the level; without a frame there is the
 * plain ring and a badge.
 */
export const CardPicture = ({ picture, border, level, isTeam = false, children }: CardPictureProps) => (
  <View style={styles.logo}>
    <View style={styles.behind} />
    <Avatar isTeam={isTeam} gradient={!border} source={{ uri: picture }} style={styles.picture} />
    {border ? (
      <FallbackImage source={{ uri: border }} resizeMode="contain" accessible={false} style={styles.border} />
    ) : (
      <Picture source={badge} width={26} style={styles.badge} />
    )}
    <Text numberOfLines={1} style={styles.level}>
      {level}
    </Text>
    {children}
  </View>
);

const badge = require('../../assets/avatar/level_background.png');

const styles = StyleSheet.create({
  logo: { position: 'absolute', top: -RISE, left: 0, width: 113, height: 117 },
  // So that no cover shows between picture and frame.
  behind: {
    position: 'absolute',
    top: 17,
    left: 17,
    width: 80,
    height: 80,
    borderRadius: 32,
    backgroundColor: color.bar,
  },
  picture: { position: 'absolute', top: 20, left: 20, width: 74, height: 74 },
  border: { position: 'absolute', top: 4, left: 3, width: 109, height: 109 },
  badge: { position: 'absolute', top: 80, left: 44 },
  level: {
    ...display,
    position: 'absolute',
    top: 87,
    left: 46,
    width: 24,
    fontSize: 9,
    lineHeight: 12,
    textAlign: 'center',
  },
});
