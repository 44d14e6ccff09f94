import Close from '@phosphor-icons/core/assets/regular/x.svg';
import { StyleSheet } from 'react-native';
import { I18n } from '../core/texts/I18n';
import { Touchable } from '../ui/buttons/Touchable';
import { color, TOUCH_SIZE } from '../ui/theme';

/** In the upper right corner of a card that lies over the page. */
export const CardCloseButton = ({ onPress }: { onPress: () => void }) => (
  <Touchable accessibilityLabel={I18n.t('btn_close')} onPress={onPress} style={styles.button}>
    <Close width={18} height={18} fill={color.text} />
  </Touchable>
);

const styles = StyleSheet.create({
  button: {
    position: 'absolute',
    top: 0,
    right: 0,
    width: TOUCH_SIZE,
    height: TOUCH_SIZE,
    alignItems: 'center',
    justifyContent: 'center',
  },
});
