export type TriggerLocation = 'anywhere' | 'new-word-only';

/** Where the last mention begins that somebody is typing or has typed; -1 when there is none. */
export function findTrigger(text: string, trigger = '@', location: TriggerLocation = 'anywhere'): number {
  let at = text.lastIndexOf(trigger);
  while (at > 0 && location === 'new-word-only' && /\w/.test(text.charAt(at - 1)))
    at = text.lastIndexOf(trigger, at - 1);
  return at;
}

/** What was typed after the trigger, as far as suggestions are looked up by it. */
export const keywordAfter = (text: string, at: number, trigger = '@'): string =>
  /^[\w-]*/.exec(text.slice(at + trigger.length))?.[0] ?? '';
