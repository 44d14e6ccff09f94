import { Platform } from 'react-native';

/** Whether the member may be followed across apps. Only iOS asks. */
export async function askTrackingPermission(): Promise<boolean> {
  if (Platform.OS !== 'ios') return true;
  const { requestTrackingPermissionsAsync } =
    require('expo-tracking-transparency') as typeof import('expo-tracking-transparency');
  return (await requestTrackingPermissionsAsync()).granted;
}
