/** Holds everything that follows fingers. */
export { GestureHandlerRootView as GestureRoot } from 'react-native-gesture-handler';
