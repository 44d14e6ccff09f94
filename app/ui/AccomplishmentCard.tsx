import { StyleSheet, View } from 'react-native';
import { FallbackImage } from './avatar/FallbackImage';
import { Gradient } from './surface/Gradient';
import { Text } from './Text';
import { color, radius, space, type } from './theme';

export interface AccomplishmentCardProps {
  /** Addresses of pictures. */
  banner?: string | null;
  gameIcon?: string | null;
  gameName?: string;
  eventTitle?: string;
  teamName?: string | null;
  /** The place reached: the first one shines. */
  eventStanding: string;
  eventAt: string;
}

/** What a team or a member has reached in an event. */
export function AccomplishmentCard(props: AccomplishmentCardProps) {
  const { banner, gameIcon, gameName, eventTitle, teamName, eventStanding, eventAt } = props;
  const isPlace = /\d/.test(eventStanding);
  const isFirst = Number.parseInt(eventStanding, 10) === 1;
  return (
    <View style={styles.accomplishment}>
      <View style={styles.event}>
        <View style={StyleSheet.absoluteFill}>
          <FallbackImage source={{ uri: banner }} resizeMode="cover" accessible={false} style={styles.banner} />
        </View>
        <Gradient colors={SHADE} style={StyleSheet.absoluteFill} />
        <FallbackImage source={{ uri: gameIcon }} accessible={false} style={styles.gameIcon} />
        <View style={styles.eventText}>
          <Text numberOfLines={1} style={styles.secondary}>
            {gameName}
          </Text>
          <Text numberOfLines={2} style={styles.eventTitle}>
            {eventTitle}
          </Text>
        </View>
      </View>
      <View style={styles.result}>
        <View style={styles.standing}>
          <Text numberOfLines={1} style={styles.secondary}>
            {teamName}
          </Text>
          <Text style={[isPlace ? type.score : styles.word, isFirst && styles.first]}>{eventStanding}</Text>
        </View>
        <View style={styles.date}>
          <Text style={type.small}>{eventAt}</Text>
        </View>
      </View>
    </View>
  );
}

/** Under the name of an event, over its banner. */
const SHADE = ['rgba(6, 0, 30, 0.94)', 'rgba(6, 0, 30, 0.94)', 'rgba(6, 0, 30, 0)'] as const;

const styles = StyleSheet.create({
  accomplishment: { overflow: 'hidden', borderRadius: radius.card, backgroundColor: color.raised },
  event: { height: 86, flexDirection: 'row', alignItems: 'center', gap: space.m, paddingHorizontal: space.l },
  banner: { width: '100%', height: '100%' },
  gameIcon: { width: 39, height: 39, borderRadius: radius.box },
  eventText: { flex: 1 },
  eventTitle: { ...type.title, fontWeight: '700' },
  secondary: { ...type.body, color: color.textSecondary },
  result: { flexDirection: 'row', alignItems: 'flex-end', gap: space.m, padding: space.l },
  standing: { flex: 1 },
  // The display face is too wide for "Abgeschlossen" beside a date.
  word: { ...type.title, fontWeight: '700' },
  first: { color: color.star },
  date: { paddingHorizontal: 6, paddingVertical: 3, borderRadius: radius.small, backgroundColor: color.field },
});
