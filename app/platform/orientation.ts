import { lockAsync, OrientationLock, unlockAsync } from 'expo-screen-orientation';
import { Platform } from 'react-native';

// A phone that can't turn its screen now keeps it as it is.
const ignore = () => undefined;

export async function lockPortrait(): Promise<void> {
  await lockAsync(OrientationLock.PORTRAIT_UP).catch(ignore);
}

export async function lockLandscape(): Promise<void> {
  const { LANDSCAPE_LEFT, LANDSCAPE_RIGHT } = OrientationLock;
  await lockAsync(Platform.OS === 'ios' ? LANDSCAPE_RIGHT : LANDSCAPE_LEFT).catch(ignore);
}

export async function unlock(): Promise<void> {
  await unlockAsync().catch(ignore);
}
