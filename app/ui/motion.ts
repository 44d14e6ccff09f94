import { Platform } from 'react-native';

/** For `Animated`: phones move things outside JavaScript, the browser can't. */
export const useNativeDriver = Platform.OS !== 'web';
