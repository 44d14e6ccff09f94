import type { HostInstance } from 'react-native';

export type CapturedFormat = 'png' | 'jpg';

/**
 * A drawn view as a picture, at the density of the screen; the result is a data address. Android draws only views that
 * exist as such: give this one `collapsable={false}`.
 */
export async function captureView(view: HostInstance, format: CapturedFormat, quality = 0.9): Promise<string> {
  const { captureRef } = require('react-native-view-shot') as typeof import('react-native-view-shot');
  return captureRef({ current: view }, { format, quality, result: 'data-uri' });
}
