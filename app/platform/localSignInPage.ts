import { randomBytes } from './random';
import { type ProviderAnswer, SocialLoginError, SocialLoginErrorCode, type SocialLoginType } from './SocialLoginError';
import { buildSettings, localServicesAddress } from './settings';

const LOOK_EVERY = 100;

/**
 * Where phones have a provider's library, the browser asks the page that the local services play in its place.
 * Against a real server there is none.
 */
export const hasLocalPages = (): boolean => !buildSettings.SERVER_ADDR;

let lastPage: Window | null = null;

export async function askOnLocalPage(provider: string, type: SocialLoginType): Promise<ProviderAnswer> {
  const { Cancelled, Others } = SocialLoginErrorCode;
  const state = randomBytes(16).join('-');
  const returnTo = `${window.location.origin}/auth/${provider}`;
  const query = new URLSearchParams({ redirect_uri: returnTo, state });
  // Whoever asks again has lost sight of the window; the attempt that waits for it ends as cancelled.
  lastPage?.close();
  const page = window.open(
    `${localServicesAddress()}/providers/${provider}/authorize?${query}`,
    '_blank',
    'width=480,height=640',
  );
  lastPage = page;
  if (!page) throw new SocialLoginError(type, Others, 'the browser allows no further window');

  const address = await whereItReturns(page, returnTo);
  page.close();
  const answer = new URLSearchParams(address?.split('?')[1]);
  if (!address || answer.has('error')) throw new SocialLoginError(type, Cancelled);
  const [id, token, email] = ['id', 'access_token', 'email'].map((name) => answer.get(name));
  if (answer.get('state') !== state || !id || !token) throw new SocialLoginError(type, Others, 'not a usable answer');
  return { id, token, ...(email && { email }) };
}

/** The address with the answer, or null when the window was closed before. */
function whereItReturns(page: Window, returnTo: string): Promise<string | null> {
  return new Promise((resolve) => {
    const timer = setInterval(() => {
      const address = page.closed ? null : addressOf(page);
      if (!page.closed && !address?.startsWith(`${returnTo}?`)) return;
      clearInterval(timer);
      resolve(address);
    }, LOOK_EVERY);
  });
}

/** Null as long as the window shows a page of another origin. */
function addressOf(page: Window): string | null {
  try {
    return page.location.href;
  } catch {
    return null;
  }
}
