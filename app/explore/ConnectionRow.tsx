import { observer } from 'mobx-react';
import type * as React from 'react';
import { StyleSheet, View } from 'react-native';
import { CONNECT_TYPE } from '../core/constants/socialConstants';
import { Avatar, ClubAvatar } from '../ui/avatar/Avatar';
import { Touchable } from '../ui/buttons/Touchable';
import { RowBox } from '../ui/list/RowBox';
import { RowSkeleton } from '../ui/list/Skeleton';
import { OfficialMark } from '../ui/OfficialMark';
import { Text } from '../ui/Text';
import { space, type } from '../ui/theme';

export type ConnectionRowProps = {
  connection: {
    /** "team" or "club". */
    type: string;
    name: string;
    logo: string | null;
    isOfficial?: boolean;
    onClick: () => void;
  };
  /** Lines under the name. */
  children?: React.ReactNode;
  /** A button at the right end. */
  action?: React.ReactNode;
};

/** A team or club that somebody belongs to. */
export const ConnectionRow = observer(function ConnectionRow({ connection, children, action }: ConnectionRowProps) {
  const { name, logo, isOfficial, onClick } = connection;
  const isClub = connection.type === CONNECT_TYPE.CLUB;
  const source = { uri: logo ?? '' };
  return (
    <RowBox>
      <View style={styles.row}>
        <Touchable onPress={onClick} style={styles.connection}>
          {isClub ? (
            <ClubAvatar gradient source={source} style={styles.logo} />
          ) : (
            <Avatar gradient isTeam source={source} style={styles.logo} />
          )}
          <View style={styles.lines}>
            <View style={styles.title}>
              <Text numberOfLines={1} style={styles.name}>
                {name}
              </Text>
              {isClub && isOfficial && <OfficialMark />}
            </View>
            {children}
          </View>
        </Touchable>
        {action}
      </View>
    </RowBox>
  );
});

export const ConnectionSkeleton = () => <RowSkeleton height={ROW_HEIGHT} picture={40} gap={space.l} lines={1} />;

const ROW_HEIGHT = 70;

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: space.m, paddingRight: space.l },
  connection: {
    flex: 1,
    flexDirection: 'row',
    alignItems: 'center',
    gap: space.l,
    minHeight: ROW_HEIGHT,
    paddingLeft: space.l,
    paddingVertical: 14,
  },
  logo: { width: 40, height: 40, borderRadius: 30 },
  lines: { flex: 1, gap: 2 },
  title: { flexDirection: 'row', alignItems: 'center', gap: space.xs },
  name: { ...type.title, flexShrink: 1, fontWeight: '700' },
});
