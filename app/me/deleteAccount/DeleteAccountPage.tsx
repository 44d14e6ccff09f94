import { ScrollView, StyleSheet, View } from 'react-native';
import { UserStore } from '../../core/stores/UserStore';
import { I18n } from '../../core/texts/I18n';
import { NavBar } from '../../ui/bars/NavBar';
import { OutlineButton } from '../../ui/buttons/OutlineButton';
import { PrimaryButton } from '../../ui/buttons/PrimaryButton';
import { Text } from '../../ui/Text';
import { color, space } from '../../ui/theme';

interface DeleteAccountPageProps {
  title: string;
  /** Key of what the member should know. Members in Taiwan have a text of their own, whose key ends in "_taiwan". */
  text: string;
  confirmText: string;
  onConfirm: () => void;
  onKeep: () => void;
  onBack: () => void;
}

/** Both steps on the way to a deleted account: a text to read, and the way on or back. */
export function DeleteAccountPage({ title, text, confirmText, onConfirm, onKeep, onBack }: DeleteAccountPageProps) {
  const isInTaiwan = UserStore.profile?.countryCode === 'TW';
  return (
    <View style={styles.page}>
      <NavBar title={title} onBackClick={onBack} />
      <ScrollView style={styles.scroll} contentContainerStyle={styles.content}>
        <Text style={styles.text}>{I18n.t(isInTaiwan ? `${text}_taiwan` : text)}</Text>
      </ScrollView>
      <View style={styles.buttons}>
        <PrimaryButton text={confirmText} onClick={onConfirm} style={styles.button} />
        <OutlineButton text={I18n.t('btn_keep_account')} onClick={onKeep} style={styles.button} />
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: color.bar },
  scroll: { flex: 1 },
  content: { padding: space.l },
  text: { fontSize: 16, lineHeight: 24 },
  buttons: { padding: space.l, paddingBottom: space.xl, gap: space.m },
  button: { height: 44 },
});
