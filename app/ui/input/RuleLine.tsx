import Pass from '@phosphor-icons/core/assets/fill/check-circle-fill.svg';
import Deny from '@phosphor-icons/core/assets/fill/x-circle-fill.svg';
import Normal from '@phosphor-icons/core/assets/regular/circle.svg';
import { StyleSheet, View } from 'react-native';
import { Picture } from '../Picture';
import { Text } from '../Text';
import { type } from '../theme';
import type { RuleOutcome } from './validation';

/** Colours of a rule that the text keeps, that it breaks, and that hasn't been decided. */
export type RuleTints = { pass: string; deny: string; normal: string };

/** One rule of a field, with a mark that says whether the text keeps it. */
export function RuleLine({ rule, pass, tints }: RuleOutcome & { tints: RuleTints }) {
  const [Icon, tint] = pass ? [Pass, tints.pass] : pass === false ? [Deny, tints.deny] : [Normal, tints.normal];
  return (
    <View style={styles.line}>
      <Picture source={Icon} width={18} tint={tint} style={styles.icon} />
      <Text style={[styles.text, { color: tint }]}>{rule.errorMessage}</Text>
    </View>
  );
}

const styles = StyleSheet.create({
  line: { flexDirection: 'row', gap: 8 },
  icon: { marginTop: 1 },
  text: { ...type.body, flexShrink: 1 },
});
