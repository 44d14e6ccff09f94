import type { ProviderAnswer } from './SocialLoginError';

export const hasAppleSignIn: boolean = false;

export async function signInWithApple(): Promise<ProviderAnswer> {
  throw new Error('Only iOS has a sign-in with Apple of its own.');
}

void ({ hasAppleSignIn, signInWithApple } satisfies typeof import('./appleSignIn'));
