import Lock from '@phosphor-icons/core/assets/fill/lock-fill.svg';
import { observer } from 'mobx-react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { I18n } from '../../core/texts/I18n';
import { BusyIndicator } from '../../ui/bars/BusyIndicator';
import { PrimaryButton } from '../../ui/buttons/PrimaryButton';
import { Picture } from '../../ui/Picture';
import { color, space } from '../../ui/theme';

interface Chooser {
  loading: boolean;
  isApplyEnabled: boolean;
  onApplyPress: () => void;
}

/** After the last choice: room for the button over the list. */
export const ChooserFooter = observer(function ChooserFooter({ viewModel }: { viewModel: Chooser }) {
  return <View style={styles.footer}>{viewModel.loading && <BusyIndicator color={color.text} />}</View>;
});

export const ApplyButton = observer(function ApplyButton({ viewModel }: { viewModel: Chooser }) {
  return (
    <View style={styles.apply}>
      <PrimaryButton
        text={I18n.t('apply_selected')}
        disabled={!viewModel.isApplyEnabled}
        onClick={viewModel.onApplyPress}
        fontStyle={styles.applyText}
        style={styles.applyButton}
      />
    </View>
  );
});

/** Lies on what the member doesn't own yet. */
export const LockMark = ({ style }: { style?: StyleProp<ViewStyle> }) => (
  <View style={[styles.lock, style]}>
    <Picture source={Lock} width={14} />
  </View>
);

const styles = StyleSheet.create({
  footer: { height: 80, alignItems: 'center', justifyContent: 'center' },
  apply: {
    position: 'absolute',
    left: 0,
    right: 0,
    bottom: 0,
    paddingHorizontal: space.l,
    paddingBottom: space.xxl,
    pointerEvents: 'box-none',
  },
  applyButton: { height: 44 },
  applyText: { fontSize: 16 },
  lock: {
    position: 'absolute',
    width: 24,
    height: 24,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 12,
    backgroundColor: 'rgba(6, 0, 30, 0.8)',
    pointerEvents: 'none',
  },
});
