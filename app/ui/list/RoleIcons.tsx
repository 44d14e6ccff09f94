import { View, type ViewStyle } from 'react-native';
import { ROLE } from '../../core/constants/socialConstants';
import { ROLE_ICON } from '../../core/constants/socialIcons';
import { I18n } from '../../core/texts/I18n';

export type RoleKey = keyof typeof ROLE_ICON;

const NAMES: Readonly<Record<RoleKey, string>> = {
  [ROLE.Owner]: 'me_menu_my_connection_role_owner',
  [ROLE.Admin]: 'me_menu_my_connection_role_admin',
  [ROLE.Judge]: 'me_menu_my_connection_role_judge',
  [ROLE.Leader]: 'team_leader',
  [ROLE.CoLeader]: 'team_coleader',
  [ROLE.Member]: 'me_menu_my_connection_role_member',
};

/** What somebody is in a team or club, beside their name. */
export function RoleIcons({ roles, size = 16 }: { roles: readonly RoleKey[]; size?: number }) {
  return (
    <View accessible role="img" aria-label={roles.map((key) => I18n.t(NAMES[key])).join(', ')} style={ROW}>
      {roles.map((key) => {
        const Icon = ROLE_ICON[key];
        return <Icon key={key} testID={`role-${key}`} width={size} height={size} aria-hidden />;
      })}
    </View>
  );
}

const ROW: ViewStyle = { flexDirection: 'row', gap: 4 };
