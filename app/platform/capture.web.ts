import type { HostInstance } from 'react-native';
import type { CapturedFormat } from './capture';

/** As on a phone with a sharp screen, whatever the browser's own window has. */
const DENSITY = 3;

export async function captureView(view: HostInstance, format: CapturedFormat, quality = 0.9): Promise<string> {
  // The phones' library draws the page anew by itself here, and squeezes pictures into their boxes.
  const { domToDataUrl } = await import('modern-screenshot');
  return domToDataUrl(view as unknown as HTMLElement, {
    type: format === 'jpg' ? 'image/jpeg' : 'image/png',
    quality,
    scale: DENSITY,
  });
}

void ({ captureView } satisfies typeof import('./capture'));
