/**
 * What the navigators know of the screens that stand on them. The library's route records can't carry anything of ours,
 * so it stands here, by route key.
 */
export interface ScreenOperations {
  onScreenEnter: () => void;
  onScreenLeave: () => void;
  /** Names this one screen object to the screen-path tracker. */
  instanceId: string;
}

const operations = new Map<string, ScreenOperations>();
/** From a screen to the screen that hosts the navigator it stands on. */
const hosts = new Map<string, string>();
const covered = new Set<string>();

export function attachScreen(routeKey: string, screen: ScreenOperations) {
  operations.set(routeKey, screen);
}

export function detachScreen(routeKey: string, instanceId: string) {
  if (operations.get(routeKey)?.instanceId === instanceId) operations.delete(routeKey);
}

export function getScreen(routeKey: string): ScreenOperations | undefined {
  return operations.get(routeKey);
}

export function setHost(routeKey: string, hostKey: string | undefined): () => void {
  if (hostKey !== undefined) hosts.set(routeKey, hostKey);
  return () => hosts.delete(routeKey);
}

/** Says which of a stack's screens lie under another one. */
export function setCovered(routeKey: string, isCovered: boolean) {
  if (isCovered) covered.add(routeKey);
  else covered.delete(routeKey);
}

/** Whether another screen lies over this one or over the screen that hosts it. */
export function isCovered(routeKey: string): boolean {
  for (let key: string | undefined = routeKey; key !== undefined; key = hosts.get(key)) {
    if (covered.has(key)) return true;
  }
  return false;
}

/** Enters and leaves the screens of one navigator. One whose code is still on its way is entered when it has come. */
export class Entrances {
  private readonly awaited = new Set<string>();

  enter(routeKey = '') {
    const screen = operations.get(routeKey);
    if (screen) guarded(screen.onScreenEnter);
    else this.awaited.add(routeKey);
  }

  leave(routeKey = '') {
    this.awaited.delete(routeKey);
    guarded(operations.get(routeKey)?.onScreenLeave);
  }

  arrive(routeKey: string) {
    if (this.awaited.delete(routeKey)) this.enter(routeKey);
  }
}

/** What one screen does on entering or leaving must not keep the others from it. */
function guarded(operation: (() => void) | undefined) {
  try {
    operation?.();
  } catch (error) {
    console.error(error);
  }
}
