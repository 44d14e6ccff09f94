import { AppManager } from '../../core/app/AppManager';

/** A picture as a data address; null when none was picked. */
export async function pickCommentImage(): Promise<string | null> {
  const [picture] = (await AppManager.pickImage([], { includeBase64: true })) ?? [];
  return picture?.base64 ?? null;
}
