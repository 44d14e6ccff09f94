import { BlurView } from 'expo-blur';
import * as React from 'react';
import { AccessibilityInfo, Platform, StyleSheet, View, type ViewProps } from 'react-native';
import { color } from '../theme';

/** True where the member asked the system to show no see-through surfaces. */
function useReducedTransparency() {
  const [isReduced, setReduced] = React.useState(false);
  React.useEffect(() => {
    if (Platform.OS !== 'ios') return;
    let isShown = true;
    const update = (value: boolean) => isShown && setReduced(value);
    AccessibilityInfo.isReduceTransparencyEnabled().then(update, () => {});
    const subscription = AccessibilityInfo.addEventListener('reduceTransparencyChanged', update);
    return () => {
      isShown = false;
      subscription.remove();
    };
  }, []);
  return isReduced;
}

/** A box that blurs what lies behind it. */
export function BlurBox({ children, ...props }: ViewProps) {
  const isReduced = useReducedTransparency();
  return (
    <View {...props}>
      {isReduced ? (
        <View style={[styles.fill, styles.plain]} />
      ) : (
        <BlurView intensity={50} tint="dark" style={styles.fill} />
      )}
      {children}
    </View>
  );
}

const styles = StyleSheet.create({ fill: { ...StyleSheet.absoluteFill }, plain: { backgroundColor: color.card } });
