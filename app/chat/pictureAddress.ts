import { AppManager } from '../core/app/AppManager';

/** Null for a picture that can't be shown: the image server may not be known yet. */
export const pictureAddress = (image: unknown): string | null => {
  try {
    return AppManager.addressOf(image);
  } catch {
    return null;
  }
};
