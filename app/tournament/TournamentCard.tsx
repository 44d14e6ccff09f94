import Coins from '@phosphor-icons/core/assets/duotone/coins-duotone.svg';
import type * as React from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { FallbackImage } from '../ui/avatar/FallbackImage';
import { HighlightText } from '../ui/buttons/HighlightText';
import { FramedCard, NameLight } from '../ui/list/FramedCard';
import { Picture } from '../ui/Picture';
import { FeaturedFlag } from '../ui/surface/FeaturedFlag';
import { Text } from '../ui/Text';
import { color, radius, space, type } from '../ui/theme';

export type TournamentCardProps = {
  isFeature?: boolean;
  /** What taking part costs. */
  ticketType?: string | null;
  banner?: string | null;
  title?: string;
  highlightTitle?: string;
  prize?: string | null;
  registrationString?: string | null;
  style?: StyleProp<ViewStyle>;
  children?: React.ReactNode;
};

/** The banner of a tournament with its title and prize; what else is known of it stands below. */
export function TournamentCard({
  isFeature = false,
  ticketType,
  banner,
  title,
  highlightTitle,
  prize,
  registrationString,
  style,
  children,
}: TournamentCardProps) {
  return (
    <FramedCard isLit={isFeature} frame={isFeature ? 2 : 1} corner={9} lowerCorner={radius.small} style={style}>
      <View style={styles.banner}>
        <FallbackImage source={{ uri: banner }} resizeMode="cover" accessible={false} style={styles.picture} />
        {isFeature && <FeaturedFlag />}
        <View style={styles.flags}>
          <View style={styles.registrationRoom}>
            {!!registrationString && (
              <View style={styles.registration}>
                <Text style={styles.registrationText}>{registrationString}</Text>
              </View>
            )}
          </View>
          {!!ticketType && (
            <View style={styles.ticket}>
              <Text style={type.small}>{ticketType}</Text>
            </View>
          )}
        </View>
      </View>
      <View style={styles.inside}>
        <View style={styles.titleRow}>
          <NameLight isFeatured={isFeature} style={styles.light} />
          <HighlightText name={title} searchText={highlightTitle} style={styles.title} />
        </View>
        {!!prize && (
          <View style={styles.prize}>
            <Picture source={Coins} width={24} tint={color.star} />
            <Text style={[type.score, styles.prizeText]}>{prize}</Text>
          </View>
        )}
        {children}
      </View>
    </FramedCard>
  );
}

const SIDES = space.m;

const styles = StyleSheet.create({
  banner: { width: '100%', aspectRatio: 724 / 338, backgroundColor: color.raised, pointerEvents: 'none' },
  picture: { width: '100%', height: '100%' },
  flags: { position: 'absolute', left: 0, right: 0, bottom: 0, flexDirection: 'row', alignItems: 'flex-end' },
  registrationRoom: { flex: 1, alignItems: 'flex-start' },
  // A second line comes before the number of days is cut off.
  registration: {
    minHeight: 32,
    justifyContent: 'center',
    paddingHorizontal: SIDES,
    paddingVertical: 5,
    borderTopRightRadius: radius.box,
    backgroundColor: 'rgba(0, 0, 0, 0.7)',
  },
  registrationText: { fontSize: 16, lineHeight: 22 },
  ticket: {
    height: 24,
    flexShrink: 0,
    justifyContent: 'center',
    paddingHorizontal: 10,
    borderTopLeftRadius: radius.box,
    backgroundColor: 'rgb(74, 76, 88)',
  },
  inside: { paddingHorizontal: SIDES, paddingBottom: SIDES },
  titleRow: { minHeight: 48, justifyContent: 'center' },
  light: { left: -SIDES, right: -SIDES, height: '100%' },
  title: { fontSize: 18, lineHeight: 24, fontWeight: '700' },
  prize: { flexDirection: 'row', alignItems: 'center', gap: space.s, paddingBottom: SIDES },
  prizeText: { flex: 1 },
});
