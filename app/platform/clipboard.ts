/** Puts the text where other apps can paste it from. Fails when the browser forbids it. */
export async function copyText(text: string): Promise<void> {
  const { setStringAsync } = require('expo-clipboard') as typeof import('expo-clipboard');
  await setStringAsync(text);
}
