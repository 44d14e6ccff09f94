import { StyleSheet } from 'react-native';
import { Avatar } from '../../ui/avatar/Avatar';
import { Touchable } from '../../ui/buttons/Touchable';
import { RowSkeleton } from '../../ui/list/Skeleton';
import { Text } from '../../ui/Text';
import { color, space, type } from '../../ui/theme';

type TournamentMemberRowProps = { avatar?: string | null; name: string; onClick: () => void };

/** Somebody who takes part. */
export function TournamentMemberRow({ avatar, name, onClick }: TournamentMemberRowProps) {
  return (
    <Touchable onPress={onClick} accessibilityLabel={name} style={styles.row}>
      <Avatar gradient source={{ uri: avatar }} style={styles.avatar} />
      <Text numberOfLines={1} style={styles.name}>
        {name}
      </Text>
    </Touchable>
  );
}

export const TournamentMemberSkeleton = () => <RowSkeleton height={66} picture={40} gap={space.l} lines={1} />;

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: space.l,
    paddingHorizontal: space.l,
    paddingVertical: space.m,
    backgroundColor: color.bar,
    borderBottomWidth: 2,
    borderBottomColor: color.page,
  },
  avatar: { width: 40, height: 40 },
  name: { ...type.title, flex: 1, fontWeight: '700' },
});
