import { copyText } from './clipboard';

export async function shareLink(url: string): Promise<boolean> {
  return !(await offer({ url })) && copy(url);
}

export async function sharePicture(picture: string, message: string): Promise<boolean> {
  const blob = await (await fetch(picture)).blob();
  const file = new File([blob], `vantora.${blob.type === 'image/png' ? 'png' : 'jpg'}`, { type: blob.type });
  if (await offer({ text: message, files: [file] })) return false;
  const link = document.createElement('a');
  link.href = picture;
  link.download = file.name;
  link.click();
  return copy(message);
}

/** False when the browser forbids it. */
const copy = (text: string): Promise<boolean> =>
  copyText(text).then(
    () => true,
    () => false,
  );

/** False where the browser has no sheet of its own: the text is copied then, and a picture downloaded. */
async function offer(content: ShareData): Promise<boolean> {
  if (!navigator.canShare?.(content)) return false;
  await navigator.share(content).catch(() => {});
  return true;
}

void ({ shareLink, sharePicture } satisfies typeof import('./share'));
