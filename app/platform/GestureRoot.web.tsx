import { View } from 'react-native';

/** In the browser gestures ask for no root, and the first page doesn't wait for their library. */
export const GestureRoot = View;
