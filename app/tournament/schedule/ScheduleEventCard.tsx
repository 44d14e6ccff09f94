import { StyleSheet, View } from 'react-native';
import { Avatar, ClubAvatar } from '../../ui/avatar/Avatar';
import { Gradient } from '../../ui/surface/Gradient';
import { Text } from '../../ui/Text';
import { color, radius, space, type } from '../../ui/theme';
import type { ScheduleEvent } from './ScheduleEvent';

/** A tournament or a course, when it is and how far it has come. */
export function ScheduleEventCard({ card }: { card: ScheduleEvent }) {
  const { isOngoing, isT8T } = card;
  const source = { uri: card.avatarLogo };
  return (
    <View style={styles.card}>
      <Gradient colors={LIGHT} way="down" style={StyleSheet.absoluteFill} />
      <Gradient colors={isOngoing ? ONGOING : REST} style={styles.stripe} />
      <View style={styles.head}>
        <View style={[styles.badge, isOngoing ? styles.ongoing : styles.other]}>
          <Text numberOfLines={1} style={isOngoing ? type.small : styles.quiet}>
            {card.status}
          </Text>
        </View>
        <View style={[styles.kind, isT8T ? styles.tournament : styles.course]}>
          <Text numberOfLines={1} style={styles.kindText}>
            {card.type}
          </Text>
        </View>
      </View>
      <View>
        <Text style={styles.quiet}>{card.eventAt}</Text>
        <Text numberOfLines={1} style={styles.name}>
          {card.name}
        </Text>
      </View>
      <View style={styles.owner}>
        {isT8T ? (
          <ClubAvatar gradient source={source} style={styles.avatar} />
        ) : (
          <Avatar gradient source={source} style={styles.avatar} />
        )}
        <Text numberOfLines={1} style={[styles.quiet, styles.ownerName]}>
          {card.avatarName}
        </Text>
      </View>
    </View>
  );
}

export const EVENT_CARD_HEIGHT = 135;
const LIGHT = ['rgba(94, 85, 255, 0.12)', 'rgba(94, 85, 255, 0.12)'] as const;
const ONGOING = ['rgb(252, 40, 114)', 'rgba(252, 40, 114, 0.1)'] as const;
const REST = ['rgb(74, 76, 88)', 'rgb(74, 76, 88)'] as const;

const styles = StyleSheet.create({
  card: {
    height: EVENT_CARD_HEIGHT,
    justifyContent: 'space-between',
    marginHorizontal: space.l,
    marginBottom: space.l,
    paddingTop: 16,
    paddingHorizontal: space.m,
    paddingBottom: space.m,
    borderRadius: radius.card,
    overflow: 'hidden',
    backgroundColor: 'rgb(21, 20, 24)',
  },
  stripe: { position: 'absolute', top: 0, left: 0, right: 0, height: 5 },
  head: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', gap: space.s },
  badge: { flexShrink: 1, paddingHorizontal: 8, paddingVertical: 2, borderWidth: 1, borderRadius: radius.small },
  ongoing: {
    borderColor: color.error,
    backgroundColor: 'rgba(252, 40, 114, 0.2)',
    boxShadow: '0 0 3px rgb(252, 40, 114)',
  },
  other: { borderColor: color.textSecondary, opacity: 0.7 },
  quiet: { ...type.small, color: color.textSecondary },
  kind: {
    minWidth: 70,
    height: 20,
    alignItems: 'center',
    justifyContent: 'center',
    paddingHorizontal: space.xs,
    borderRadius: radius.small,
  },
  tournament: { backgroundColor: color.ribbon },
  course: { backgroundColor: 'rgb(8, 8, 12)' },
  kindText: { ...type.small, textAlign: 'center' },
  name: { ...type.title, fontWeight: '700', color: color.textSecondary },
  owner: { flexDirection: 'row', alignItems: 'center', gap: space.s },
  avatar: { width: 24, height: 24 },
  ownerName: { flex: 1 },
});
