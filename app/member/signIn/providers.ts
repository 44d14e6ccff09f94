import { SocialAuth } from './SocialAuth';

export const loginWithFacebook = () => SocialAuth.authenicateWithFacebook();
export const loginWithGoogle = () => SocialAuth.authenicateWithGoogle();
export const loginWithApple = () => SocialAuth.authenicateWithAppleIOS13();
/** Otherwise Apple's web page is asked. */
export const canLoginAppleWithSDK = () => SocialAuth.canLoginAppleWithSDK;
export const getTwitchAuthorizationUri = () => SocialAuth.authenicateWithTwitch();
export const getDiscordAuthorizationUri = () => SocialAuth.authenicateWithDiscord();
export const getAppleAuthorizationUri = () => SocialAuth.authenicateWithAppleOthers();
export const getSteamAuthorizationUri = () => SocialAuth.authenicateWithSteam();
