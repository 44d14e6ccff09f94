import { Platform } from 'react-native';
import { randomBytes } from './random';
import { type ProviderAnswer, SocialLoginError, SocialLoginErrorCode, SocialLoginType } from './SocialLoginError';

/** Elsewhere Apple lets members in through its web page. */
export const hasAppleSignIn: boolean = Platform.OS === 'ios';

/** The address stands in the token. */
export async function signInWithApple(): Promise<ProviderAnswer> {
  const { AppleAuthenticationScope, signInAsync } =
    require('expo-apple-authentication') as typeof import('expo-apple-authentication');
  const { Cancelled, Others } = SocialLoginErrorCode;
  const state = randomBytes(16).join('-');
  try {
    const credential = await signInAsync({ requestedScopes: [AppleAuthenticationScope.EMAIL], state });
    if (credential.state !== state) throw new Error('the answer belongs to another request');
    if (!credential.identityToken) throw new Error('no identity token');
    return { id: credential.user, token: credential.identityToken };
  } catch (error) {
    const { code, message } = error as { code?: string; message?: string };
    const isCancelled = code === 'ERR_REQUEST_CANCELED';
    throw new SocialLoginError(SocialLoginType.Apple, isCancelled ? Cancelled : Others, isCancelled ? '' : message);
  }
}
