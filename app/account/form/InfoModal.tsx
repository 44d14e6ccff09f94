import type * as React from 'react';
import { ScrollView, StyleSheet } from 'react-native';
import { I18n } from '../../core/texts/I18n';
import { OutlineButton } from '../../ui/buttons/OutlineButton';
import { pairedButton } from '../../ui/buttons/pairedButton';
import { withModalCard } from '../../ui/dialog/withModalCard';
import { withBackHandler } from '../../ui/popup/backHandlers';
import { Text } from '../../ui/Text';
import { type } from '../../ui/theme';

interface InfoProps {
  title: string;
  desc: string;
  onClose: () => void;
}

export const modalStyles = StyleSheet.create({
  lowWindow: { maxHeight: '100%' },
  card: { paddingHorizontal: 16, paddingVertical: 20, gap: 16 },
  title: { ...type.section, textAlign: 'center' },
  text: { fontSize: 15, lineHeight: 22, textAlign: 'center' },
  // The longest translation fits on the narrowest phone.
  button: { ...pairedButton, height: 44, flexGrow: 0, alignSelf: 'stretch', paddingHorizontal: 4 },
  buttonText: { fontSize: 14, lineHeight: 20 },
});

/** A card that scrolls where the window is lower than its content, as that of a phone's browser on its side. */
export const accountModal = <P extends object>(Widget: React.ComponentType<P>) =>
  withModalCard(
    (props: P) => (
      <ScrollView bounces={false} contentContainerStyle={modalStyles.card}>
        <Widget {...props} />
      </ScrollView>
    ),
    null,
    null,
    null,
    modalStyles.lowWindow,
  );

const Info = ({ title, desc, onClose }: InfoProps) => (
  <>
    <Text role="heading" style={modalStyles.title}>
      {title}
    </Text>
    <Text style={modalStyles.text}>{desc}</Text>
    <OutlineButton
      text={I18n.t('btn_close')}
      onClick={onClose}
      fontStyle={modalStyles.buttonText}
      style={modalStyles.button}
    />
  </>
);

/** Tells something that needs no answer. */
export const InfoModal = withBackHandler(accountModal(Info));
