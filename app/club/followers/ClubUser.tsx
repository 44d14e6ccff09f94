import { observer } from 'mobx-react';
import { StyleSheet, View } from 'react-native';
import { ROLE } from '../../core/constants/socialConstants';
import { I18n } from '../../core/texts/I18n';
import { Avatar } from '../../ui/avatar/Avatar';
import { HighlightText } from '../../ui/buttons/HighlightText';
import { PrimaryButton } from '../../ui/buttons/PrimaryButton';
import { Touchable } from '../../ui/buttons/Touchable';
import { ItemMoreMenu, type ItemMoreMenuOption } from '../../ui/list/ItemMoreMenu';
import { RoleIcons } from '../../ui/list/RoleIcons';
import { RowBox } from '../../ui/list/RowBox';
import { RowSkeleton } from '../../ui/list/Skeleton';
import { Text } from '../../ui/Text';
import { color, space, type } from '../../ui/theme';

const ROW_HEIGHT = 66;

export const Type = { Member: 'member', Follower: 'follower' } as const;

export type ClubUserData = {
  /** A member's name has one line, any other two. */
  type?: (typeof Type)[keyof typeof Type];
  avatar?: string | null;
  name: string;
  isBan?: boolean;
  isOwner?: boolean;
  isAdmin?: boolean;
  isJudge?: boolean;
  onClick: () => void;
  onInviteClick?: () => void;
  /** Stands in place of the button that invites. */
  statusText?: string | null;
  menuOptions?: readonly ItemMoreMenuOption[];
};

/** The row of somebody who belongs to a club or follows it. */
export const ClubUser = observer(function ClubUser({ data, searchText }: { data: ClubUserData; searchText?: string }) {
  const { avatar, name, isBan, onClick, onInviteClick, statusText, menuOptions } = data;
  const roles = [data.isOwner && ROLE.Owner, data.isAdmin && ROLE.Admin, data.isJudge && ROLE.Judge].filter(
    (role) => role !== undefined && role !== false,
  );
  return (
    <RowBox>
      <View style={styles.row}>
        <Touchable onPress={onClick} style={styles.user}>
          <Avatar gradient source={{ uri: avatar }} style={styles.avatar} />
          <View style={styles.information}>
            <HighlightText
              name={`${isBan ? I18n.t('banned_hint') : ''}${name}`}
              searchText={searchText}
              numberOfLines={data.type === Type.Member ? 1 : 2}
              style={styles.name}
            />
            {roles.length > 0 && <RoleIcons roles={roles} size={18} />}
          </View>
        </Touchable>
        {onInviteClick &&
          (statusText ? (
            <Text style={styles.status}>{statusText}</Text>
          ) : (
            <PrimaryButton
              text={I18n.t('team_info_join_team_btn_invite')}
              onClick={onInviteClick}
              style={styles.invite}
            />
          ))}
        {menuOptions && menuOptions.length > 0 && <ItemMoreMenu options={menuOptions} />}
      </View>
    </RowBox>
  );
});

export const ClubUserSkeleton = () => <RowSkeleton height={ROW_HEIGHT} picture={42} gap={space.l} lines={1} />;

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: space.m, paddingRight: space.l },
  user: {
    flex: 1,
    flexDirection: 'row',
    alignItems: 'center',
    gap: space.l,
    minHeight: ROW_HEIGHT,
    paddingLeft: space.l,
    paddingVertical: space.s,
  },
  avatar: { width: 42, height: 42, borderRadius: 21 },
  information: { flex: 1, gap: 2 },
  name: { ...type.title, fontWeight: '700' },
  status: { ...type.small, color: color.textSecondary },
  invite: { flexGrow: 0, minWidth: 80 },
});
