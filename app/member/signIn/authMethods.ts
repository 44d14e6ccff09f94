/** How a member signs in; stored as the login method and sent to analytics. */
export const AUTH_METHOD = {
  EMAIL: 'email',
  FACEBOOK: 'Facebook',
  GOOGLE: 'Google',
  TWITCH: 'Twitch',
  APPLE: 'Apple',
  DISCORD: 'Discord',
} as const;
export type AuthMethod = (typeof AUTH_METHOD)[keyof typeof AUTH_METHOD];
