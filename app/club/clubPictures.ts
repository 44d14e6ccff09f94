/** How a club gets its logo and its cover, when it is founded and later on. */
import { ScreenTracker } from '../core/analytics/ScreenTracker';
import { AppManager } from '../core/app/AppManager';
import { NavigationManager } from '../core/navigation/NavigationManager';
import { APP_STACK, NAV } from '../core/navigation/routeKeys';
import { delay } from '../core/utils/async';

const reportSource = (word: string) => (source: 'camera' | 'lib') =>
  ScreenTracker.send(`${word}/${source === 'camera' ? 'accessTheCamera' : 'accessThePhotoLibrary'}`);

/** The address of the picture; null to go without one, nothing when the member turned back. */
export async function pickLogo(showDelete = false): Promise<string | null | undefined> {
  const word = 'editClubLogoOptions';
  ScreenTracker.send(word);
  const [picture] = (await AppManager.pickImage([], { cropping: true, showDelete }, reportSource(word))) ?? [];
  delay(2000).then(() => ScreenTracker.send(`${word}/editClubLogo`));
  return picture === null ? null : picture?.uri;
}

/** Lets the member cut the cover out of a picture; `onCut` gets its address. */
export async function pickCover(onCut: (uri: string) => void): Promise<void> {
  const word = 'editClubCoverOptions';
  ScreenTracker.send(word);
  const cut = async (cover: { uri?: string }) => {
    await ScreenTracker.send(`${word}/editClubCover`);
    NavigationManager.navigate(NAV.AppStack, APP_STACK.CoverCropping, {
      cover,
      completeFunction: (uri) => {
        if (uri) onCut(uri);
      },
    });
  };
  await AppManager.pickImage([], { customCropFunction: cut }, reportSource(word));
}
