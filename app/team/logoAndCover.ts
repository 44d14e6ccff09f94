/** How a team or a club gets its logo and its cover, when it is founded and later on. Analytics hear of each step. */
import { ScreenTracker } from '../core/analytics/ScreenTracker';
import { AppManager } from '../core/app/AppManager';
import type { SheetOption } from '../core/app/appState';
import { openPage } from '../core/navigation/openPage';
import { APP_STACK } from '../core/navigation/routeKeys';
import { delay } from '../core/utils/async';

type Owner = 'Team' | 'Club';

interface LogoOptions {
  showDelete?: boolean;
  /** Other things to choose, beside a picture. */
  others?: readonly SheetOption[];
}

/** The cutting of a picture counts as a page of its own, which is open so long after the picker has closed. */
const CUTTING_MS = 2000;

const reportSource = (word: string) => (source: 'camera' | 'lib') =>
  ScreenTracker.send(`${word}/${source === 'camera' ? 'accessTheCamera' : 'accessThePhotoLibrary'}`);

/** The address of the picture; null to go without one, nothing when the member turned back. */
export async function pickLogo(
  of: Owner,
  { showDelete, others }: LogoOptions = {},
): Promise<string | null | undefined> {
  const word = `edit${of}LogoOptions`;
  ScreenTracker.send(word);
  const [picture] = (await AppManager.pickImage(others, { cropping: true, showDelete }, reportSource(word))) ?? [];
  delay(CUTTING_MS).then(() => ScreenTracker.send(`${word}/edit${of}Logo`));
  return picture === null ? null : picture?.uri;
}

/** Lets the member cut the cover out of a picture; `onCut` gets its address. */
export async function pickCover(
  of: Owner,
  onCut: (uri: string) => void,
  others?: readonly SheetOption[],
): Promise<void> {
  const word = `edit${of}CoverOptions`;
  ScreenTracker.send(word);
  const cut = async (cover: { uri?: string }) => {
    await ScreenTracker.send(`${word}/edit${of}Cover`);
    openPage(APP_STACK.CoverCropping, {
      cover,
      completeFunction: (uri) => {
        if (uri) onCut(uri);
      },
    });
  };
  await AppManager.pickImage(others, { customCropFunction: cut }, reportSource(word));
}
