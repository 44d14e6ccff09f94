import { Image } from 'expo-image';
import * as React from 'react';
import { StyleSheet, View } from 'react-native';
import { I18n } from '../../core/texts/I18n';
import { PrimaryButton } from '../../ui/buttons/PrimaryButton';
import { withModalCard } from '../../ui/dialog/withModalCard';
import { Action, InputField } from '../../ui/input/InputField';
import { withBackHandler } from '../../ui/popup/backHandlers';
import { Text } from '../../ui/Text';
import { color, space, type } from '../../ui/theme';
import { CardCloseButton } from '../CardCloseButton';

/** The least that a team's fund takes. */
const LEAST = 100;

type DonationProps = {
  /** The member's own star gems. */
  availableFund: number;
  onClose: () => void;
  /** Gets the amount as it was typed. */
  onConfirm: (amount: string) => void;
};

/** What was given never comes back, so nothing is guessed: "100 000" and "500x" are no amounts. */
export function isAmount(text: string, availableFund: number): boolean {
  const amount = Number(text);
  return /^\d+(\.\d+)?$/.test(text) && amount >= LEAST && amount <= availableFund;
}

function Donation({ availableFund, onClose, onConfirm }: DonationProps) {
  const [amount, setAmount] = React.useState('');
  const isValid = isAmount(amount, availableFund);
  const isWrong = amount !== '' && !isValid;
  return (
    <View style={styles.content}>
      <Text role="heading" style={styles.title}>
        {I18n.t('team_info_scrim_fund_donate_title')}
      </Text>
      <View>
        <Text style={styles.label}>{I18n.t('team_info_scrim_fund_donate_available')}</Text>
        <View style={styles.fund}>
          <Image source={gem} accessible={false} style={styles.gem} />
          <Text style={type.score}>{availableFund}</Text>
        </View>
      </View>
      <View>
        <Text style={styles.label}>{I18n.t('team_info_scrim_fund_donate_number')}</Text>
        <InputField
          textLeft
          value={amount}
          onChange={setAmount}
          placeholder=""
          accessibilityLabel={I18n.t('team_info_scrim_fund_donate_number')}
          keyboardType="decimal-pad"
          returnKeyType="done"
          error={isWrong}
          tips={I18n.t('team_info_scrim_fund_donate_number_error')}
          action={amount ? Action.Clear : null}
          onAction={() => setAmount('')}
        />
      </View>
      <View>
        <Text style={styles.detail}>{I18n.t('me_contact_us_cooperation_detail')}</Text>
        <Text style={styles.label}>{I18n.t('team_info_scrim_fund_donate_hint')}</Text>
      </View>
      <PrimaryButton
        text={I18n.t('btn_confirm')}
        disabled={!isValid}
        onClick={() => onConfirm(amount)}
        style={styles.confirm}
      />
      <CardCloseButton onPress={onClose} />
    </View>
  );
}

const gem = require('../../assets/economy/verozuz.png');

/** Asks how much a member gives to the fund of their team. */
export const DonateModal = withBackHandler(withModalCard(Donation));

const styles = StyleSheet.create({
  content: { gap: space.l, padding: space.xl },
  title: { ...type.section, marginRight: space.xl },
  label: { ...type.small, marginBottom: space.xs, color: color.textSecondary },
  fund: { flexDirection: 'row', alignItems: 'center', gap: space.s },
  gem: { width: 24, height: 24 },
  detail: { ...type.body, fontWeight: '700', marginBottom: space.xs },
  confirm: { height: 44 },
});
