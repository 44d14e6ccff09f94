import { lockAsync, OrientationLock, unlockAsync } from 'expo-screen-orientation';
import { Platform } from 'react-native';

const { PORTRAIT_UP, LANDSCAPE_LEFT, LANDSCAPE_RIGHT } = OrientationLock;

// A phone that can't turn its screen now keeps it as it is.
const ignore = () => undefined;

export function lockPortrait() {
  lockAsync(PORTRAIT_UP).catch(ignore);
}

export function lockLandscape() {
  lockAsync(Platform.OS === 'ios' ? LANDSCAPE_RIGHT : LANDSCAPE_LEFT).catch(ignore);
}

export function unlock() {
  unlockAsync().catch(ignore);
}
