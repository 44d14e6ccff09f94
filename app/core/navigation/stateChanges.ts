import type { NavigationState } from '@react-navigation/native';

export interface StateChange {
  from: NavigationState;
  to: NavigationState;
  /** The type of the action that led from the one to the other. */
  action: string;
}

/** Remembers which action led to a state, because the library tells only that the state is another one. */
export class StateChanges {
  private readonly origins = new WeakMap<NavigationState, StateChange>();

  note(from: NavigationState, to: NavigationState, action: string) {
    if (from !== to) this.origins.set(to, { from, to, action });
  }

  /** The steps from one state to a later one, in order. */
  between(from: NavigationState, to: NavigationState): StateChange[] {
    const steps: StateChange[] = [];
    for (let state = to; state !== from; ) {
      const step = this.origins.get(state);
      if (!step) return [{ from, to, action: '' }];
      steps.unshift(step);
      state = step.from;
    }
    return steps;
  }
}
