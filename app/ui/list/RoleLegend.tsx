import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { ROLE_ICON } from '../../core/constants/socialIcons';
import { I18n } from '../../core/texts/I18n';
import { Text } from '../Text';
import { color, type } from '../theme';
import type { RoleKey } from './RoleIcons';

export type RoleLegendProps = {
  /** Roles, each with the key of its name. */
  role: readonly { key: RoleKey; name: string }[];
  style?: StyleProp<ViewStyle>;
};

/** Explains the role icons of the member rows under it. */
export function RoleLegend({ role, style }: RoleLegendProps) {
  return (
    <View style={[styles.row, style]}>
      {role.map(({ key, name }) => {
        const Icon = ROLE_ICON[key];
        return (
          <View key={key} style={styles.entry}>
            <Icon aria-hidden />
            <Text numberOfLines={1} style={styles.name}>
              {I18n.t(name)}
            </Text>
          </View>
        );
      })}
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center' },
  // Those with a long name get more room.
  entry: {
    flexGrow: 1,
    flexShrink: 1,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: 6,
    paddingHorizontal: 2,
  },
  name: { ...type.small, flexShrink: 1, color: color.textSecondary },
});
