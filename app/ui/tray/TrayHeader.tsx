import Back from '@phosphor-icons/core/assets/bold/arrow-left-bold.svg';
import { StyleSheet, View } from 'react-native';
import { I18n } from '../../core/texts/I18n';
import { Touchable } from '../buttons/Touchable';
import { Picture } from '../Picture';
import { Text } from '../Text';
import { space, TOUCH_SIZE } from '../theme';
import { HEADER_HEIGHT, TRAY_COLOR } from './traySizes';

/** Back arrow over the title. */
export function TrayHeader({ title, onBack }: { title: string; onBack: () => void }) {
  return (
    <View style={styles.header}>
      <Touchable accessibilityLabel={I18n.t('a11y_back')} onPress={onBack} style={styles.back}>
        <Picture source={Back} width={18} />
      </Touchable>
      <Text accessibilityRole="header" numberOfLines={1} style={styles.title}>
        {title}
      </Text>
    </View>
  );
}

const styles = StyleSheet.create({
  header: {
    height: HEADER_HEIGHT,
    paddingHorizontal: space.l,
    backgroundColor: TRAY_COLOR,
    borderTopLeftRadius: 10,
    borderTopRightRadius: 10,
  },
  back: { width: 60, height: TOUCH_SIZE, marginLeft: -space.l, paddingLeft: space.l, paddingTop: 13 },
  title: { marginTop: 41 - TOUCH_SIZE, fontSize: 18, lineHeight: 22, fontWeight: '700' },
});
