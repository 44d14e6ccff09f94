import { StyleSheet, View } from 'react-native';
import { I18n } from '../../core/texts/I18n';
import { OutlineButton } from '../buttons/OutlineButton';
import { PrimaryButton } from '../buttons/PrimaryButton';
import { pairedButton } from '../buttons/pairedButton';

export type AcceptRemoveFooterProps = { onRemoveClick?: () => void; onAcceptClick?: () => void };

/** Under the row of somebody who applies or is invited. */
export function AcceptRemoveFooter({ onRemoveClick, onAcceptClick }: AcceptRemoveFooterProps) {
  return (
    <View style={styles.row}>
      <OutlineButton text={I18n.t('btn_remove')} onClick={onRemoveClick} style={styles.button} />
      <PrimaryButton text={I18n.t('btn_accept')} onClick={onAcceptClick} style={styles.button} />
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', gap: 16, paddingHorizontal: 16, paddingBottom: 16 },
  // From a basis of 0 the border of the one would make it wider than the other.
  button: { ...pairedButton, flexGrow: 1, flexShrink: 1, flexBasis: 100, height: 36 },
});
