/** The support chat has no place in the browser, where the app is only developed and tested. */
export async function startSupportChat(_appKey: string, _accessKey: string): Promise<void> {}

void ({ startSupportChat } satisfies typeof import('./supportChat'));
