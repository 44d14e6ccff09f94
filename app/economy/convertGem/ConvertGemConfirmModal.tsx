import { StyleSheet, View } from 'react-native';
import { I18n } from '../../core/texts/I18n';
import { ModalFooter } from '../../ui/dialog/ModalFooter';
import { withModalCard } from '../../ui/dialog/withModalCard';
import { withBackHandler } from '../../ui/popup/backHandlers';
import { Text } from '../../ui/Text';
import { color, space, Theme, type } from '../../ui/theme';
import { Amount } from '../Amount';

interface ConvertGemConfirmProps {
  costCoin: number;
  /** The star gems that the member gets. */
  diamond: number;
  onConfirm: () => void;
  onCancel: () => void;
}

const ConvertGemConfirm = ({ costCoin, diamond, onConfirm, onCancel }: ConvertGemConfirmProps) => (
  <View style={styles.card}>
    <Text role="heading" style={styles.title}>
      {I18n.t('me_gem_convert_pop_confirmation')}
    </Text>
    <Text style={styles.label}>{I18n.t('me_gem_convert_cost_gem')}</Text>
    <Amount of="coins" value={costCoin} />
    <Text style={styles.label}>{I18n.t('me_gem_convert_get_how_many')}</Text>
    <Amount of="gems" value={diamond} />
    <ModalFooter
      theme={Theme.Dark}
      left={I18n.t('btn_cancel')}
      onLeft={onCancel}
      right={I18n.t('btn_continue')}
      onRight={onConfirm}
      style={styles.footer}
    />
  </View>
);

/** Asks before star coins are spent. */
export const ConvertGemConfirmModal = withBackHandler(withModalCard(ConvertGemConfirm));

const styles = StyleSheet.create({
  card: { alignItems: 'center', gap: space.s, paddingTop: space.xl },
  title: { ...type.section, textAlign: 'center' },
  label: {
    ...type.body,
    marginTop: space.m,
    paddingHorizontal: space.l,
    textAlign: 'center',
    color: color.textSecondary,
  },
  footer: { marginTop: space.s },
});
