import { Platform } from 'react-native';

/**
 * Whether the member may be followed across apps; true when that can't be asked. Only iOS asks, and shows its question once:
 * later calls get the same answer.
 */
export async function askTrackingPermission(): Promise<boolean> {
  if (Platform.OS !== 'ios') return true;
  try {
    const { requestTrackingPermissionsAsync } =
      require('expo-tracking-transparency') as typeof import('expo-tracking-transparency');
    return (await requestTrackingPermissionsAsync()).granted;
  } catch {
    return true;
  }
}
