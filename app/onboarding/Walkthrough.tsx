import { StyleSheet, View } from 'react-native';
import { I18n } from '../core/texts/I18n';
import { PrimaryButton } from '../ui/buttons/PrimaryButton';
import { Text } from '../ui/Text';

interface TooltipProps {
  currentStep: { text: string };
  /** Ends the whole tour. */
  handleStop: () => void;
}

/** What a tour of a screen says about the element it points at. */
export const WalkthroughTooltip = ({ currentStep, handleStop }: TooltipProps) => (
  <View>
    <Text style={styles.text}>{currentStep.text}</Text>
    <View style={styles.row}>
      <PrimaryButton text={I18n.t('btn_i_see')} onClick={handleStop} style={styles.button} />
    </View>
  </View>
);

/** Tours show no step numbers. */
export const WalkthroughStepNumber = () => <View />;

const styles = StyleSheet.create({
  text: { fontSize: 18, lineHeight: 24 },
  row: { flexDirection: 'row', justifyContent: 'flex-end', marginTop: 10 },
  button: { width: 130, height: 36, flexGrow: 0 },
});
