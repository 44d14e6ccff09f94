import { GlobalStore } from '../../core/stores/GlobalStore';

/** Takes away the prompt that lies over the page, if there is one: then whatever else was to close stays. */
export function takePrompt(): boolean {
  const isThere = GlobalStore.prompts.length > 0;
  GlobalStore.shiftPrompt();
  return isThere;
}
