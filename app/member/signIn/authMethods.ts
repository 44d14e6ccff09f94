/** The outside providers, by the words of the main server. */
const PROVIDERS = {
  FACEBOOK: 'Facebook',
  GOOGLE: 'Google',
  TWITCH: 'Twitch',
  APPLE: 'Apple',
  DISCORD: 'Discord',
} as const;

/** How a member signs in; stored as the login method and sent to analytics. */
export const AUTH_METHOD = { EMAIL: 'email', ...PROVIDERS } as const;
export type AuthMethod = (typeof AUTH_METHOD)[keyof typeof AUTH_METHOD];

/** How an account came about, as the server tells it: with a password of its own, or through a provider. */
export const SOCIAL_AUTH = { SELF: 'self', ...PROVIDERS } as const;
