import { askOnLocalPage, hasLocalPages } from './localSignInPage';
import { SocialLoginType } from './SocialLoginError';

export const isGoogleSetUp = hasLocalPages;
export const signInWithGoogle = () => askOnLocalPage('google', SocialLoginType.Google);

void ({ isGoogleSetUp, signInWithGoogle } satisfies typeof import('./googleSignIn'));
