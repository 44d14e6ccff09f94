import Back from '@phosphor-icons/core/assets/regular/arrow-left.svg';
import { Image } from 'expo-image';
import { LinearGradient } from 'expo-linear-gradient';
import * as React from 'react';
// biome-ignore lint/style/noRestrictedImports: the app's own text widget lies above this layer.
import { Pressable, StyleSheet, Text, View } from 'react-native';
import { onHardwareBack } from '../../platform/backButton';
import { I18n } from '../texts/I18n';

interface Props {
  reason: string;
  onRetry: () => void;
  /** Closes the page, if it can be closed; false when another one lies over it. */
  onBack?: () => boolean;
}

/**
 * Stands for a page that couldn't be loaded or drawn. It is made of the toolkit's own parts, because any of the app's
 * widgets may be what failed.
 */
export function FailedPage({ reason, onRetry, onBack }: Props) {
  useBackButton(onBack);
  const retry = I18n.t('oobe_no_network_found_retry');
  return (
    <View style={styles.page}>
      <Image source={HORIZON} contentFit="cover" accessible={false} style={styles.horizon} />
      <Text allowFontScaling={false} role="alert" style={styles.reason}>
        {reason}
      </Text>
      <Pressable accessibilityRole="button" accessibilityLabel={retry} style={styles.retry} onPress={onRetry}>
        <LinearGradient colors={ACCENT} start={LEFT} end={RIGHT} style={styles.fill} />
        <Text allowFontScaling={false} style={styles.label}>
          {retry}
        </Text>
      </Pressable>
      {onBack && (
        <Pressable
          accessibilityRole="button"
          accessibilityLabel={I18n.t('a11y_back')}
          style={styles.back}
          onPress={onBack}
        >
          <Back width={24} height={24} fill="white" />
        </Pressable>
      )}
    </View>
  );
}

/** The hardware back button of a page whose screen, which will take it, isn't there. */
export function useBackButton(onBack: Props['onBack']) {
  const latest = React.useRef(onBack);
  latest.current = onBack;
  React.useEffect(() => onHardwareBack(() => latest.current?.() ?? false), []);
}

const HORIZON = require('../../assets/list/horizon.png');
const ACCENT = ['rgb(94, 85, 255)', 'rgb(158, 64, 240)'] as const;
const LEFT = { x: 0, y: 0.5 };
const RIGHT = { x: 1, y: 0.5 };

const styles = StyleSheet.create({
  page: { flex: 1, alignItems: 'center', justifyContent: 'center', padding: 24, backgroundColor: 'rgb(0, 0, 7)' },
  horizon: { position: 'absolute', left: 0, right: 0, bottom: 0, height: 260 },
  reason: { color: 'white', fontSize: 14, lineHeight: 20, textAlign: 'center', marginBottom: 24 },
  retry: { minWidth: 160, height: 44, borderRadius: 5, alignItems: 'center', justifyContent: 'center' },
  fill: { ...StyleSheet.absoluteFill, borderRadius: 5, pointerEvents: 'none' },
  label: { color: 'white', fontSize: 14, fontWeight: 'bold', paddingHorizontal: 16 },
  back: {
    position: 'absolute',
    top: 0,
    left: 0,
    width: 48,
    height: 48,
    alignItems: 'center',
    justifyContent: 'center',
  },
});
