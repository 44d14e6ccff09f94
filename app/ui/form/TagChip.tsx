import Cross from '@phosphor-icons/core/assets/regular/x.svg';
import { StyleSheet, View } from 'react-native';
import { I18n } from '../../core/texts/I18n';
import { Touchable } from '../buttons/Touchable';
import { Picture } from '../Picture';
import { Text } from '../Text';
import { color, space, type } from '../theme';

/** A small tile with a text and a button that takes it away. */
export function TagChip({ text, onRemove }: { text: string; onRemove?: () => void }) {
  return (
    <View style={styles.chip}>
      <Text style={styles.text}>{text}</Text>
      <Touchable
        accessibilityLabel={`${I18n.t('btn_remove')} ${text}`}
        drawnWidth={32}
        drawnHeight={32}
        onPress={() => onRemove?.()}
        style={styles.remove}
      >
        <Picture source={Cross} width={24} tint={color.textSecondary} />
      </Touchable>
    </View>
  );
}

const styles = StyleSheet.create({
  chip: {
    maxWidth: '100%',
    flexDirection: 'row',
    alignItems: 'center',
    paddingLeft: space.s,
    borderRadius: 2,
    backgroundColor: color.field,
  },
  // Without the smallest width a browser lets a long word run out of the chip.
  text: { ...type.body, flexShrink: 1, minWidth: 0 },
  remove: { width: 32, height: 32, alignItems: 'center', justifyContent: 'center' },
});
