import { GlobalStore } from '../../core/stores/GlobalStore';

/** For the back button: closes the prompt over the page. True when there was one, and the page itself stays. */
export function takePrompt(): boolean {
  const isThere = GlobalStore.prompts.length > 0;
  GlobalStore.shiftPrompt();
  return isThere;
}
