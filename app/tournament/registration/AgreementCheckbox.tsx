import { StyleSheet, View } from 'react-native';
import { I18n } from '../../core/texts/I18n';
import { CheckBox } from '../../ui/buttons/CheckBox';
import { Touchable } from '../../ui/buttons/Touchable';
import { Text } from '../../ui/Text';
import { color, space, type } from '../../ui/theme';

type AgreementCheckboxProps = {
  checked: boolean;
  onToggle: () => void;
  onTermClick: () => void;
  onPrivacyClick: () => void;
};

/** Only the box answers to a tap; the text holds two links. */
export function AgreementCheckbox({ checked, onToggle, onTermClick, onPrivacyClick }: AgreementCheckboxProps) {
  const [start, terms, and, policy] = ['agreement1', 'agreement_tof', 'agreement2', 'agreement_pp'].map((part) =>
    I18n.t(`oobe_sign_up_${part}`),
  );
  return (
    <View style={styles.row}>
      <Touchable
        accessibilityRole="checkbox"
        accessibilityState={{ checked }}
        accessibilityLabel={[start, terms, and, policy].join(' ')}
        drawnWidth={24}
        drawnHeight={24}
        onPress={onToggle}
      >
        <CheckBox checked={checked} />
      </Touchable>
      <Text style={styles.text}>
        {start}{' '}
        <Text role="link" style={styles.link} onPress={onTermClick}>
          {terms}
        </Text>{' '}
        {and}{' '}
        <Text role="link" style={styles.link} onPress={onPrivacyClick}>
          {policy}
        </Text>
      </Text>
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', gap: space.s, padding: space.l },
  text: { ...type.body, flex: 1, paddingTop: 3 },
  link: { ...type.body, color: color.accent, textDecorationLine: 'underline' },
});
