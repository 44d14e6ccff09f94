import { InteractionManager } from 'react-native';

/** So long a task may wait for the browser to have nothing else to do. */
const PATIENCE_MS = 100;

type Task = (() => unknown) | { run: () => unknown };

/**
 * react-native-web 0.21 runs what waits for the end of a movement in idle time, of which a slow phone has none while somebody
 * scrolls: its lists then mount no more rows. Goes when it sets a limit itself.
 */
export function keepTasksGoing() {
  const { runAfterInteractions } = InteractionManager;
  const runInTime = (task?: Task) => {
    let isOver = false;
    const end = () => {
      isOver = true;
      clearTimeout(limit);
    };
    const run = () => {
      if (isOver) return;
      end();
      if (typeof task === 'function') task();
      else task?.run();
    };
    const limit = setTimeout(run, PATIENCE_MS);
    const waiting = runAfterInteractions(run);
    const cancel = () => {
      end();
      waiting.cancel();
    };
    return { ...waiting, cancel };
  };
  Object.assign(InteractionManager, { runAfterInteractions: runInTime });
}

void ({ keepTasksGoing } satisfies typeof import('./interactions'));
