import type { ShareOptions } from 'react-native-share';

/** Offers a page's address to the other apps on the phone. True where nothing offers it: the address was copied then. */
export const shareLink = (url: string): Promise<boolean> => open({ url });

/** The same for a picture, given as a data address, and a text that goes with it. */
export const sharePicture = (picture: string, message: string): Promise<boolean> =>
  // Android hands the picture over as a file, for which the app's own folder needs no permission.
  open({ url: picture, message, useInternalStorage: true });

/** Never fails: a member who turns back wanted nothing else, and without the system's sheet there is nobody to tell. */
async function open(content: ShareOptions): Promise<boolean> {
  const { default: Share } = require('react-native-share') as typeof import('react-native-share');
  await Share.open({ ...content, failOnCancel: false }).catch(() => {});
  return false;
}
