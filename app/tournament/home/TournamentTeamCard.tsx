import { StyleSheet, View } from 'react-native';
import { Avatar } from '../../ui/avatar/Avatar';
import { Touchable } from '../../ui/buttons/Touchable';
import { RowSkeleton } from '../../ui/list/Skeleton';
import { Text } from '../../ui/Text';
import { color, space, type } from '../../ui/theme';
import { StackedIcons } from '../StackedIcons';

type TournamentTeamCardProps = {
  avatar?: string | null;
  name: string;
  memberAvatars: readonly string[];
  onClick: () => void;
};

const SHOWN_MEMBERS = 5;

/** A team that takes part, with the faces of its first players. */
export function TournamentTeamCard({ avatar, name, memberAvatars, onClick }: TournamentTeamCardProps) {
  const others = memberAvatars.length - SHOWN_MEMBERS;
  return (
    <Touchable onPress={onClick} accessibilityLabel={name} style={styles.card}>
      <Avatar isTeam gradient source={{ uri: avatar }} style={styles.logo} />
      <View style={styles.facts}>
        <Text numberOfLines={1} style={styles.name}>
          {name}
        </Text>
        {memberAvatars.length > 0 && (
          <View style={styles.members}>
            <StackedIcons icons={memberAvatars.slice(0, SHOWN_MEMBERS)} renderIcon={renderMember} />
            {others > 0 && <Text style={styles.others}>+{others}</Text>}
          </View>
        )}
      </View>
    </Touchable>
  );
}

const renderMember = (uri: unknown) => <Avatar gradient source={{ uri: uri as string }} style={styles.member} />;

export const TournamentTeamSkeleton = () => <RowSkeleton height={86} picture={60} gap={space.l} />;

const styles = StyleSheet.create({
  card: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: space.l,
    paddingHorizontal: space.l,
    paddingVertical: space.m,
    backgroundColor: color.bar,
    borderBottomWidth: 2,
    borderBottomColor: color.page,
  },
  logo: { width: 60, height: 60 },
  facts: { flex: 1, gap: space.s },
  name: { ...type.title, fontWeight: '700' },
  members: { flexDirection: 'row', alignItems: 'center', gap: 10 },
  member: { width: 18, height: 18, transform: [{ scaleX: -1 }] },
  others: { ...type.small, color: color.textSecondary },
});
