import Close from '@phosphor-icons/core/assets/regular/x.svg';
import { StyleSheet, View } from 'react-native';
import { I18n } from '../../core/texts/I18n';
import { Touchable } from '../buttons/Touchable';
import { color } from '../theme';

/** Closes a full-screen picture. Its dark disc keeps it visible on a white one. */
export function CloseButton({ onPress }: { onPress: () => void }) {
  return (
    <Touchable
      onPress={onPress}
      accessibilityLabel={I18n.t('btn_close')}
      drawnWidth={40}
      drawnHeight={40}
      style={styles.area}
    >
      <View style={styles.disc}>
        <Close width={20} height={20} fill={color.text} />
      </View>
    </Touchable>
  );
}

const styles = StyleSheet.create({
  area: { position: 'absolute', top: 11, right: 11, width: 40, height: 40 },
  disc: {
    flex: 1,
    borderRadius: 20,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: 'rgba(0, 0, 0, 0.45)',
  },
});
