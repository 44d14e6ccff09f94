/** How an account came about, as the server tells it. The providers' words equal those of `AUTH_METHOD`. */
export const SOCIAL_AUTH = {
  /** With a password of its own. */
  SELF: 'self',
  FACEBOOK: 'Facebook',
  GOOGLE: 'Google',
  TWITCH: 'Twitch',
  APPLE: 'Apple',
  DISCORD: 'Discord',
} as const;
