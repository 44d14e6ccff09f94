import { Platform } from 'react-native';
import { type ProviderAnswer, SocialLoginError, SocialLoginErrorCode, SocialLoginType } from './SocialLoginError';
import { buildSettings } from './settings';

let isConfigured = false;

/** Google's library finds its ids in files of the build; without them it can only show an error. */
export const isGoogleSetUp = (): boolean =>
  !!buildSettings[Platform.OS === 'ios' ? 'GOOGLE_SIGN_IN_IOS' : 'GOOGLE_SIGN_IN_ANDROID'];

export async function signInWithGoogle(): Promise<ProviderAnswer> {
  const { GoogleSignin, isErrorWithCode, statusCodes } =
    require('@react-native-google-signin/google-signin') as typeof import('@react-native-google-signin/google-signin');
  const { Cancelled, InProgress, Others, PlayServiceNotAvailable } = SocialLoginErrorCode;
  try {
    if (!isConfigured) GoogleSignin.configure({ offlineAccess: false, forceCodeForRefreshToken: true });
    isConfigured = true;
    await GoogleSignin.hasPlayServices({ showPlayServicesUpdateDialog: true });
    // Otherwise Google takes the last account without asking.
    if (GoogleSignin.hasPreviousSignIn()) await GoogleSignin.signOut();
    const reply = await GoogleSignin.signIn();
    if (reply.type === 'cancelled') throw failure(Cancelled);
    const { accessToken } = await GoogleSignin.getTokens();
    const { id, email } = reply.data.user;
    return { id, email, token: accessToken };
  } catch (error) {
    if (error instanceof SocialLoginError) throw error;
    const codes: Record<string, SocialLoginErrorCode> = {
      [statusCodes.SIGN_IN_CANCELLED]: Cancelled,
      [statusCodes.IN_PROGRESS]: InProgress,
      [statusCodes.PLAY_SERVICES_NOT_AVAILABLE]: PlayServiceNotAvailable,
    };
    const code = isErrorWithCode(error) ? codes[error.code] : undefined;
    throw failure(code ?? Others, code === undefined ? (error as Error)?.message : undefined);
  } finally {
    // The library would keep the account and its token in plain storage.
    await GoogleSignin.signOut().catch(() => {});
  }
}

const failure = (code: SocialLoginErrorCode, message?: string) =>
  new SocialLoginError(SocialLoginType.Google, code, message);
