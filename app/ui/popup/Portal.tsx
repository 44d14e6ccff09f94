import { action, observableRef } from 'mobx';
import { observer } from 'mobx-react';
import * as React from 'react';
import { DrawingGuard } from '../../core/errors/DrawingGuard';

interface Entry {
  name: string;
  owner: object;
  content: React.ReactNode;
}

/** What the screens have sent above themselves, in the order in which it came. */
class Exit {
  @observableRef accessor entries: readonly Entry[] = [];

  @action show(entry: Entry) {
    const isKnown = this.entries.some(({ name }) => name === entry.name);
    this.entries = isKnown
      ? this.entries.map((other) => (other.name === entry.name ? entry : other))
      : [...this.entries, entry];
  }

  /** Whoever has taken over the name meanwhile keeps it. */
  @action remove(owner: object) {
    this.entries = this.entries.filter((entry) => entry.owner !== owner);
  }
}

const ExitContext = React.createContext<Exit | null>(null);

interface PortalProviderProps {
  children?: React.ReactNode;
  /** Off where the app draws the `PortalHost` at a place of its own. */
  shouldAddRootHost?: boolean;
}

/** Stands around everything that opens something above the screens. */
export function PortalProvider({ children, shouldAddRootHost = true }: PortalProviderProps) {
  const [exit] = React.useState(() => new Exit());
  return (
    <ExitContext value={exit}>
      {children}
      {shouldAddRootHost && <PortalHost />}
    </ExitContext>
  );
}

/** The one place where everything that was sent above the screens is drawn. */
export const PortalHost = observer(function PortalHost() {
  return React.use(ExitContext)?.entries.map(({ name, content }) => (
    <DrawingGuard key={name} subject={content}>
      {content}
    </DrawingGuard>
  ));
});

interface PortalProps {
  /** Unique among what is shown at one time. What comes second under a name takes the place of the first. */
  name?: string;
  children?: React.ReactNode;
}

/**
 * Draws its children above all screens. What was mounted last lies on top, so mount it when it opens. The contexts around it
 * don't reach them.
 */
export function Portal({ name, children }: PortalProps) {
  const exit = React.use(ExitContext);
  if (!exit) throw new Error('A Portal needs a PortalProvider around it');
  const ownName = React.useId();
  const [owner] = React.useState(() => ({}));
  React.useLayoutEffect(() => exit.show({ name: name ?? ownName, owner, content: children }));
  React.useLayoutEffect(() => () => exit.remove(owner), [exit, owner]);
  return null;
}
