/** The games that have statistics. */
export const GAME_CODE = { LOL: 'lol', PUBG: 'pubg', DOTA2: 'dota2' } as const;
export type GameCode = (typeof GAME_CODE)[keyof typeof GAME_CODE];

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

/** The look of prompts, dialogs and themed widgets. */
export const Theme = { Light: 'light', Dark: 'dark' } as const;
export type Theme = (typeof Theme)[keyof typeof Theme];
