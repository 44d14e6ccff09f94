import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { I18n } from '../../core/texts/I18n';
import { Text } from '../Text';
import { color, type } from '../theme';
import { type Role, RoleIcon } from './RoleIcon';

export type RoleLegendProps = {
  /** Roles, each with the key of its name. */
  role: readonly { key: Role; name: string }[];
  style?: StyleProp<ViewStyle>;
};

/** Explains the role icons of the member rows under it. */
export function RoleLegend({ role, style }: RoleLegendProps) {
  return (
    <View style={[styles.row, style]}>
      {role.map(({ key, name }) => (
        <View key={key} style={styles.entry}>
          <RoleIcon role={key} />
          <Text numberOfLines={1} style={styles.name}>
            {I18n.t(name)}
          </Text>
        </View>
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center' },
  entry: {
    flex: 1,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: 6,
    paddingHorizontal: 4,
  },
  name: { ...type.small, flexShrink: 1, color: color.textSecondary },
});
