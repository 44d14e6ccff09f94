import Back from '@phosphor-icons/core/assets/bold/arrow-left-bold.svg';
import { StyleSheet, View } from 'react-native';
import { I18n } from '../../core/texts/I18n';
import { Touchable } from '../buttons/Touchable';
import { Picture } from '../Picture';
import { Text } from '../Text';
import { display, space, TOUCH_SIZE } from '../theme';
import { HEADER_HEIGHT } from './traySizes';

/** Back arrow over the title. */
export function TrayHeader({ title, onBack }: { title: string; onBack: () => void }) {
  return (
    <View style={styles.header}>
      <Touchable accessibilityLabel={I18n.t('a11y_back')} onPress={onBack} style={styles.back}>
        <Picture source={Back} width={18} />
      </Touchable>
      <Text accessibilityRole="header" numberOfLines={2} style={styles.title}>
        {title}
      </Text>
    </View>
  );
}

const styles = StyleSheet.create({
  // The tray's own ground shows through, so that its light falls on both.
  header: { height: HEADER_HEIGHT, paddingHorizontal: space.l },
  back: { width: 60, height: TOUCH_SIZE, marginLeft: -space.l, paddingLeft: space.l, paddingTop: 13 },
  title: { ...display, marginTop: 41 - TOUCH_SIZE, fontSize: 18, lineHeight: 22 },
});
