import Info from '@phosphor-icons/core/assets/fill/warning-circle-fill.svg';
import { StyleSheet, View } from 'react-native';
import { Picture } from '../Picture';
import { Text } from '../Text';
import { color, space, type } from '../theme';

/** What has to be known about a field whatever stands in it. What is wrong with it comes first, from the field itself. */
export function FieldHint({ text }: { text: string }) {
  return (
    <View style={styles.hint}>
      <Picture source={Info} width={14} tint={color.textSecondary} style={styles.icon} />
      <Text style={styles.text}>{text}</Text>
    </View>
  );
}

const styles = StyleSheet.create({
  hint: { flexDirection: 'row', gap: 6, marginTop: space.s },
  icon: { marginTop: 1 },
  text: { ...type.small, flexShrink: 1, color: color.textSecondary },
});
