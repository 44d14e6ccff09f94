import { askOnLocalPage, hasLocalPages } from './localSignInPage';
import { SocialLoginType } from './SocialLoginError';

export const isFacebookSetUp = hasLocalPages;
export const signInWithFacebook = () => askOnLocalPage('facebook', SocialLoginType.Facebook);

void ({ isFacebookSetUp, signInWithFacebook } satisfies typeof import('./facebookSignIn'));
