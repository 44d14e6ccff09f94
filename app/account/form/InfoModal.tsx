import { StyleSheet, View } from 'react-native';
import { I18n } from '../../core/texts/I18n';
import { OutlineButton } from '../../ui/buttons/OutlineButton';
import { withModalCard } from '../../ui/dialog/withModalCard';
import { withBackHandler } from '../../ui/popup/backHandlers';
import { Text } from '../../ui/Text';
import { color, type } from '../../ui/theme';

interface InfoProps {
  title: string;
  desc: string;
  onClose: () => void;
}

const Info = ({ title, desc, onClose }: InfoProps) => (
  <View style={modalStyles.card}>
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
  </View>
);

/** Tells something that needs no answer. */
export const InfoModal = withBackHandler(withModalCard(Info));

export const modalStyles = StyleSheet.create({
  card: { backgroundColor: color.card, paddingHorizontal: 16, paddingVertical: 20, gap: 16 },
  title: { ...type.heading, fontSize: 18, lineHeight: 26, textAlign: 'center' },
  text: { fontSize: 15, lineHeight: 22, textAlign: 'center' },
  // The longest translation fits on the narrowest phone.
  button: { height: 44, flexGrow: 0, alignSelf: 'stretch', paddingHorizontal: 4 },
  buttonText: { fontSize: 14, lineHeight: 20 },
});
