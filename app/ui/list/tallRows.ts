import { Platform, type ViewStyle } from 'react-native';

/** So many of them fill a tall phone. */
export const FIRST_TALL_ROWS = 4;

/** `listProps` of a list whose rows are so much to draw that two at once would be seen as a jerk. */
export const TALL_ROWS = {
  initialNumToRender: FIRST_TALL_ROWS,
  maxToRenderPerBatch: 1,
  updateCellsBatchingPeriod: 16,
};

/** Style of such a row, which draws nothing beyond its edge: a browser then lays out and paints it without its neighbours. */
export const tallRow = Platform.OS === 'web' && ({ contain: 'content' } as ViewStyle);
