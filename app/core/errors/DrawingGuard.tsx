import * as React from 'react';

interface Props {
  /** What is drawn, such as a row's record: another one is tried even after the one before has failed. */
  subject?: unknown;
  /** Drawn in place of what has failed; nothing unless given. `again` tries once more. */
  renderFailure?: (again: () => void) => React.ReactNode;
  children: React.ReactNode;
}

interface State {
  hasFailed: boolean;
  subject: unknown;
}

/**
 * Keeps an error thrown while its children are drawn to itself. Without one around it, a single row or page that can't
 * draw what it got takes the whole app off the screen. React reports the error.
 */
export class DrawingGuard extends React.Component<Props, State> {
  state: State = { hasFailed: false, subject: this.props.subject };

  static getDerivedStateFromError(): Partial<State> {
    return { hasFailed: true };
  }

  static getDerivedStateFromProps({ subject }: Props, state: State): Partial<State> | null {
    return Object.is(subject, state.subject) ? null : { hasFailed: false, subject };
  }

  private readonly again = () => this.setState({ hasFailed: false });

  render() {
    if (!this.state.hasFailed) return this.props.children;
    return this.props.renderFailure?.(this.again) ?? null;
  }
}
