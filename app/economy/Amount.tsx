import { StyleSheet, View } from 'react-native';
import { I18n } from '../core/texts/I18n';
import { moneyFormat } from '../core/utils/numbers';
import { StoredImage } from '../ui/StoredImage';
import { Text } from '../ui/Text';
import { color, type } from '../ui/theme';

const LOOKS = {
  coins: [require('../assets/economy/vedidado.png'), 'a11y_star_coins'],
  gems: [require('../assets/economy/verozuz.png'), 'a11y_star_gems'],
} as const;

type AmountProps = {
  of: keyof typeof LOOKS;
  /** Left out until it is known. */
  value?: number;
  /** A balance is the largest, then what is about to be paid, then a price among others. */
  as?: 'balance' | 'due' | 'price';
};

/** So many star coins or star gems. */
export function Amount({ of, value, as = 'balance' }: AmountProps) {
  const [picture, name] = LOOKS[of];
  const { size, text } = SIZES[as];
  return (
    <View style={[styles.amount, { gap: size / 3 }]}>
      <StoredImage
        source={picture}
        accessibilityLabel={I18n.t(name)}
        contentFit="contain"
        style={{ width: size, height: size }}
      />
      <Text style={text}>{moneyFormat(value) || '-'}</Text>
    </View>
  );
}

const SIZES = {
  balance: { size: 24, text: type.score },
  due: { size: 20, text: type.figure },
  price: { size: 16, text: [type.small, { color: color.textSecondary }] },
};

const styles = StyleSheet.create({ amount: { flexDirection: 'row', alignItems: 'center' } });
