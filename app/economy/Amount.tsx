import { StyleSheet, View } from 'react-native';
import { I18n } from '../core/texts/I18n';
import { moneyFormat } from '../core/utils/numbers';
import { StoredImage } from '../ui/StoredImage';
import { Text } from '../ui/Text';
import { space, type } from '../ui/theme';

const LOOKS = {
  coins: [require('../assets/economy/vedidado.png'), 'a11y_star_coins'],
  gems: [require('../assets/economy/verozuz.png'), 'a11y_star_gems'],
} as const;

/** So many star coins or star gems. */
export function Amount({ of, value }: { of: keyof typeof LOOKS; value: number }) {
  const [picture, name] = LOOKS[of];
  return (
    <View style={styles.amount}>
      <StoredImage source={picture} accessibilityLabel={I18n.t(name)} style={styles.picture} />
      <Text style={type.score}>{moneyFormat(value)}</Text>
    </View>
  );
}

const styles = StyleSheet.create({
  amount: { flexDirection: 'row', alignItems: 'center', gap: space.s },
  picture: { width: 24, height: 24 },
});
