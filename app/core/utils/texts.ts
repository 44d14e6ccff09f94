export const capitalize = (text: unknown): string =>
  typeof text === 'string' ? text.charAt(0).toUpperCase() + text.slice(1) : '';

/** "team_name" becomes "teamName". */
export const snakeToCamel = (text: string): string => text.replace(/[-_](\w)/g, (_, next) => next.toUpperCase());

/** Lower case for the letters A to Z only. */
export const uncapitalizedEnglishChars = (text: string): string =>
  text?.replace(/[A-Z]/g, (letter) => letter.toLowerCase());

/** Whether something in the text looks like a web address: two characters, a dot, and an ending of two to six letters. */
export const isUrl = (text: string): boolean => /[\w@:%.+~#=]{2}\.[a-z]{2,6}\b/.test(text);
