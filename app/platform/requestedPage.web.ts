import type { RequestedPage } from './requestedPage';
import { buildSettings } from './settings';

/**
 * Development and journeys open any page by its route key, with its parameters: "/?open=TeamDetail&urlKey=night-owls".
 * A build that talks to real servers takes no such address.
 */
export function requestedPage(): RequestedPage | null {
  if (buildSettings.SERVER_ADDR) return null;
  const { open, ...params } = Object.fromEntries(new URLSearchParams(globalThis.location?.search));
  if (!open) return null;
  return { route: open, params: Object.fromEntries(Object.entries(params).map(([name, text]) => [name, read(text)])) };
}

/** A number, a record and the like are written as JSON; anything else is a text. */
function read(text: string): unknown {
  try {
    return JSON.parse(text);
  } catch {
    return text;
  }
}

void ({ requestedPage } satisfies typeof import('./requestedPage'));
