import { StyleSheet, View } from 'react-native';
import { I18n } from '../../core/texts/I18n';
import { ModalFooter } from '../../ui/dialog/ModalFooter';
import { withModalCard } from '../../ui/dialog/withModalCard';
import { Text } from '../../ui/Text';
import { space, Theme, type } from '../../ui/theme';

/** The member's translation points have run out: they buy new ones, or translation stops. */
export const OrvaneNoPointModal = withModalCard(function OrvaneNoPoint(props: {
  onClose: () => void;
  onGoStore: () => void;
}) {
  return (
    <View style={styles.card}>
      <Text role="heading" style={styles.title}>
        {I18n.t('orvane_point_run_out_title')}
      </Text>
      <Text style={styles.text}>{I18n.t('orvane_point_run_out_desc')}</Text>
      <ModalFooter
        vertical
        theme={Theme.Dark}
        right={I18n.t('orvane_point_run_out_btn_redeem_now')}
        onRight={props.onGoStore}
        left={I18n.t('orvane_point_run_out_btn_close_service')}
        onLeft={props.onClose}
      />
    </View>
  );
});

const styles = StyleSheet.create({
  card: { padding: 20, gap: space.m },
  title: { ...type.section, textAlign: 'center' },
  text: { ...type.body, textAlign: 'center' },
});
