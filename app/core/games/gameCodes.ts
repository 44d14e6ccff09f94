/** The games that have statistics. */
export const GAME_CODE = { LOL: 'lol', PUBG: 'pubg', DOTA2: 'dota2' } as const;
export type GameCode = (typeof GAME_CODE)[keyof typeof GAME_CODE];
