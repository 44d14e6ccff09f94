import type * as React from 'react';
import { StyleSheet, View } from 'react-native';
import { I18n } from '../../core/texts/I18n';
import { KeyboardScrollView } from '../../platform/keyboard';
import { NavBar } from '../../ui/bars/NavBar';
import { PrimaryButton } from '../../ui/buttons/PrimaryButton';
import { Text } from '../../ui/Text';
import { color, space, type } from '../../ui/theme';
import type { MessageViewModel } from '../talk/MessageViewModel';
import { readTexts } from './judgeTranslation';

interface TranslationPageProps {
  title: string;
  message: MessageViewModel;
  canSubmit: boolean;
  onSubmit: () => void;
  onBackClick: () => void;
  /** The opinion. */
  children: React.ReactNode;
}

/** A message with its translation, and what the member thinks of it. */
export function TranslationPage(props: TranslationPageProps) {
  const { title, message, canSubmit, onSubmit, onBackClick, children } = props;
  const { original, translated } = readTexts(message);
  return (
    <View style={styles.page}>
      <NavBar title={title} onBackClick={onBackClick} />
      <KeyboardScrollView bounces={false} keyboardShouldPersistTaps="handled" contentContainerStyle={styles.content}>
        <Section label={I18n.t('orvane_message_menu_optimize_original')}>
          <Text style={styles.text}>{original}</Text>
        </Section>
        <Section label={I18n.t('orvane_message_menu_optimize_translated')}>
          <Text style={styles.text}>{translated}</Text>
        </Section>
        {children}
        <PrimaryButton text={I18n.t('btn_submit')} disabled={!canSubmit} onClick={onSubmit} style={styles.submit} />
      </KeyboardScrollView>
    </View>
  );
}

export const Section = ({ label, children }: { label: string; children: React.ReactNode }) => (
  <View style={styles.section}>
    <Text role="heading" style={styles.label}>
      {label}
    </Text>
    {children}
  </View>
);

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: color.page },
  content: { paddingHorizontal: space.l, paddingBottom: space.xl },
  section: { gap: space.s, paddingVertical: space.l, borderBottomWidth: 1, borderBottomColor: color.divider },
  label: { ...type.small, color: color.textSecondary },
  text: { fontSize: 16, lineHeight: 22 },
  submit: { flexGrow: 0, height: 40, marginTop: space.xl, borderRadius: 5 },
});
