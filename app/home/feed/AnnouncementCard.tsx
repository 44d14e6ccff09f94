import { ScrollView, StyleSheet, View } from 'react-native';
import { I18n } from '../../core/texts/I18n';
import { Touchable } from '../../ui/buttons/Touchable';
import { useHardwareBackPress } from '../../ui/popup/backHandlers';
import { withPopupCard } from '../../ui/popup/withPopupCard';
import { Light } from '../../ui/surface/Light';
import { Text } from '../../ui/Text';
import { color, radius, space, type } from '../../ui/theme';

type AnnouncementProps = {
  /** Distance from the top of the screen. */
  headerHeight: number;
  desc: string;
  link: string;
  onLinkPress: () => void;
  onClose: () => void;
};

function Announcement({ headerHeight, desc, link, onLinkPress, onClose }: AnnouncementProps) {
  useHardwareBackPress(onClose);
  return (
    <View style={[styles.card, { marginTop: headerHeight }]}>
      <Light />
      <Text role="heading" style={styles.title}>
        {I18n.t('btn_announcement')}
      </Text>
      <ScrollView bounces={false} style={styles.text}>
        <Text style={type.body}>{desc}</Text>
      </ScrollView>
      <View style={styles.buttons}>
        {link !== '' && (
          <Touchable accessibilityRole="link" onPress={onLinkPress} style={styles.button}>
            <Text style={styles.action}>{I18n.t('btn_open_link')}</Text>
          </Touchable>
        )}
        <Touchable onPress={onClose} style={[styles.button, styles.close]}>
          <Text style={styles.action}>{I18n.t('btn_close')}</Text>
        </Touchable>
      </View>
    </View>
  );
}

/** What the makers have to say. It stays until the member closes it. */
export const AnnouncementCard = withPopupCard(Announcement, null, null, { justifyContent: 'flex-start' });

const styles = StyleSheet.create({
  card: {
    flex: 1,
    maxHeight: 420,
    marginHorizontal: space.l,
    overflow: 'hidden',
    borderRadius: radius.card,
    backgroundColor: color.card,
  },
  title: { ...type.section, minHeight: 45, paddingHorizontal: space.l, paddingTop: space.m },
  text: { flexGrow: 0, flexShrink: 1, paddingHorizontal: space.l, marginVertical: space.s },
  buttons: { flexDirection: 'row', paddingHorizontal: space.s },
  button: { minHeight: 44, paddingHorizontal: space.s, justifyContent: 'center' },
  close: { marginLeft: 'auto' },
  action: { ...type.title, color: color.accent },
});
