import PictureIcon from '@phosphor-icons/core/assets/regular/image.svg';
import Bin from '@phosphor-icons/core/assets/regular/trash.svg';
import { StyleSheet, View } from 'react-native';
import { I18n } from '../../core/texts/I18n';
import { Touchable } from '../buttons/Touchable';
import { Picture } from '../Picture';
import { Text } from '../Text';
import { color, space, TOUCH_SIZE } from '../theme';

/** A picture that waits to be sent with its form, and the button that takes it away. */
export const PickedPictureRow = ({ text, onRemove }: { text: string; onRemove: () => void }) => (
  <View style={styles.row}>
    <Picture source={PictureIcon} width={22} tint={color.textSecondary} />
    <Text numberOfLines={1} ellipsizeMode="middle" style={styles.text}>
      {text}
    </Text>
    <Touchable accessibilityLabel={`${I18n.t('btn_remove')} ${text}`} onPress={onRemove} style={styles.bin}>
      <Picture source={Bin} width={22} tint={color.textSecondary} />
    </Touchable>
  </View>
);

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: space.s },
  text: { flex: 1, fontSize: 16, lineHeight: 22 },
  bin: { width: TOUCH_SIZE, height: TOUCH_SIZE, alignItems: 'center', justifyContent: 'center' },
});
