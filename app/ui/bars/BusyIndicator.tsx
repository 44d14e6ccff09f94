import { ActivityIndicator, type ActivityIndicatorProps } from 'react-native';
import { color } from '../theme';

/** The small spinner of lists and buttons. */
export function BusyIndicator(props: ActivityIndicatorProps) {
  return <ActivityIndicator size="small" color={color.busy} {...props} />;
}
