import { Image } from 'expo-image';
import { StyleSheet, View } from 'react-native';
import { I18n } from '../../core/texts/I18n';
import { moneyFormat } from '../../core/utils/numbers';
import { Text } from '../../ui/Text';
import { color, space, type } from '../../ui/theme';

type GemPriceProps = {
  amount: number;
  /** It is about to be paid, and stands out. */
  isDue?: boolean;
};

/** A price in star gems. */
export const GemPrice = ({ amount, isDue = false }: GemPriceProps) => (
  <View style={styles.price}>
    <Image
      source={gem}
      contentFit="contain"
      accessibilityLabel={I18n.t('a11y_star_gems')}
      style={isDue ? styles.large : styles.small}
    />
    <Text numberOfLines={1} style={isDue ? type.figure : styles.amount}>
      {moneyFormat(amount)}
    </Text>
  </View>
);

const gem = require('../../assets/economy/verozuz.png');

const styles = StyleSheet.create({
  price: { flexDirection: 'row', alignItems: 'center', gap: space.xs },
  small: { width: 16, height: 16 },
  large: { width: 20, height: 20 },
  amount: { ...type.small, color: color.textSecondary },
});
