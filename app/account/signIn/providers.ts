import GoogleMark from '@phosphor-icons/core/assets/bold/google-logo-bold.svg';
import AppleMark from '@phosphor-icons/core/assets/fill/apple-logo-fill.svg';
import DiscordMark from '@phosphor-icons/core/assets/fill/discord-logo-fill.svg';
import FacebookMark from '@phosphor-icons/core/assets/fill/facebook-logo-fill.svg';
import TwitchMark from '@phosphor-icons/core/assets/fill/twitch-logo-fill.svg';
import { SOCIAL_AUTH } from '../../member/signIn/authMethods';
import type { PictureSource } from '../../ui/Picture';
import type { ProviderSignIn } from './ProviderSignIn';

export interface Provider {
  auth: string;
  textKey: string;
  icon: PictureSource;
  /** The mark's own colour, on white. */
  tint: string;
  start: (viewModel: ProviderSignIn) => unknown;
}

/** In the order in which sign-in offers them. */
export const providers: readonly Provider[] = [
  {
    auth: SOCIAL_AUTH.FACEBOOK,
    textKey: 'oobe_sign_in_again_with_facebook',
    icon: FacebookMark,
    tint: '#1877f2',
    start: (viewModel) => viewModel.loginWithFacebook(),
  },
  {
    auth: SOCIAL_AUTH.GOOGLE,
    textKey: 'oobe_sign_in_again_with_google',
    icon: GoogleMark,
    tint: '#4285f4',
    start: (viewModel) => viewModel.loginWithGoogle(),
  },
  {
    auth: SOCIAL_AUTH.APPLE,
    textKey: 'oobe_sign_in_again_with_apple',
    icon: AppleMark,
    tint: '#000000',
    start: (viewModel) => viewModel.loginWithApple(),
  },
  {
    auth: SOCIAL_AUTH.DISCORD,
    textKey: 'oobe_sign_in_again_with_discord',
    icon: DiscordMark,
    tint: '#5865f2',
    start: (viewModel) => viewModel.loginWithDiscord(),
  },
  {
    auth: SOCIAL_AUTH.TWITCH,
    textKey: 'oobe_sign_in_again_with_twitch',
    icon: TwitchMark,
    tint: '#9146ff',
    start: (viewModel) => viewModel.loginWithTwitch(),
  },
];
