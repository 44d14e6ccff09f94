/** The games that have statistics. Whoever adds one is told by the types where its reader and its card are missing. */
export const GAME_CODE = { LOL: 'lol', DOTA2: 'dota2', PUBG: 'pubg' } as const;
export type GameCode = (typeof GAME_CODE)[keyof typeof GAME_CODE];
