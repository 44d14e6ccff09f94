import { ScreenTracker } from '../core/analytics/ScreenTracker';

/** Tells analytics where a picture is taken from. `word` is that of the menu. */
export const reportSource = (word: string) => (source: 'camera' | 'lib') =>
  ScreenTracker.send(`${word}/${source === 'camera' ? 'accessTheCamera' : 'accessThePhotoLibrary'}`);
