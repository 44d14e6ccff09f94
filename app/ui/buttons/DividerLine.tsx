import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { color } from '../theme';

export function DividerLine({ style }: { style?: StyleProp<ViewStyle> }) {
  return <View style={[styles.line, style]} />;
}

const styles = StyleSheet.create({ line: { width: '100%', height: 1, backgroundColor: color.divider } });
