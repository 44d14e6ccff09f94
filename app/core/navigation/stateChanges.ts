import type { NavigationState } from '@react-navigation/native';
import type { NavigationAction } from './NavigationManager';

export interface StateChange {
  from: NavigationState;
  to: NavigationState;
  /** The type of the action that led from the one to the other. */
  action: string;
  /** What the route that is shown now was asked for with, if that is what the action did. */
  asked?: object;
}

/** Remembers which action led to a state, because the library tells only that the state is another one. */
export class StateChanges {
  private readonly origins = new WeakMap<NavigationState, StateChange>();

  note(from: NavigationState, to: NavigationState, { type, payload }: NavigationAction, action = type) {
    if (from === to) return;
    const { params } = (payload ?? {}) as { params?: object };
    this.origins.set(to, { from, to, action, asked: type === 'NAVIGATE' ? params : undefined });
  }

  /** The steps from one state to a later one, in order. Each is told once: kept, it would keep every state before it. */
  between(from: NavigationState, to: NavigationState): StateChange[] {
    const steps: StateChange[] = [];
    for (let state = to; state !== from; ) {
      const step = this.origins.get(state);
      if (!step) return [{ from, to, action: '' }];
      this.origins.delete(state);
      steps.unshift(step);
      state = step.from;
    }
    return steps;
  }
}
