import * as React from 'react';
import type { AuthWebContentProps } from './AuthWebContent';

const LOOK_EVERY = 100;

/** The local services play the providers' pages, so the page belongs to the app's own origin and can be followed. */
export function AuthWebContent({ source, onURLChanged = () => false }: AuthWebContentProps) {
  const frame = React.useRef<HTMLIFrameElement>(null);
  const report = React.useRef(onURLChanged);
  report.current = onURLChanged;

  React.useEffect(() => {
    let last = 'about:blank';
    const timer = setInterval(() => {
      const address = addressOf(frame.current);
      if (!address || address === last) return;
      last = address;
      report.current(address);
    }, LOOK_EVERY);
    return () => clearInterval(timer);
  }, []);

  return <iframe ref={frame} title="Login" src={source} style={{ border: 0, flex: 1, width: '100%' }} />;
}

/** Null while the frame shows a page of another origin. */
function addressOf(frame: HTMLIFrameElement | null): string | null {
  try {
    return frame?.contentWindow?.location.href ?? null;
  } catch {
    return null;
  }
}

void ({ AuthWebContent } satisfies typeof import('./AuthWebContent'));
