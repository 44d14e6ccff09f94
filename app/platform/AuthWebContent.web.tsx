import * as React from 'react';
import { ActivityIndicator, StyleSheet, View } from 'react-native';
import type { AuthWebContentProps } from './AuthWebContent';

const LOOK_EVERY = 100;

/** The local services play the providers' pages, so the page belongs to the app's own origin and can be followed. */
export function AuthWebContent({ source, onURLChanged = () => false, renderFailure }: AuthWebContentProps) {
  const frame = React.useRef<HTMLIFrameElement>(null);
  const report = React.useRef(onURLChanged);
  report.current = onURLChanged;
  const [state, setState] = React.useState<'loading' | 'loaded' | 'failed'>('loading');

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

  if (state === 'failed') return renderFailure(() => setState('loading'));
  return (
    <View style={styles.page}>
      {state === 'loading' && <ActivityIndicator size="large" color="white" style={StyleSheet.absoluteFill} />}
      <iframe
        ref={frame}
        title="Login"
        src={source}
        // The browser's own page about a lost connection belongs to no origin.
        onLoad={() => setState(addressOf(frame.current) ? 'loaded' : 'failed')}
        style={{ border: 0, flex: 1, width: '100%' }}
      />
    </View>
  );
}

/** Null while the frame shows a page of another origin. */
function addressOf(frame: HTMLIFrameElement | null): string | null {
  try {
    return frame?.contentWindow?.location.href ?? null;
  } catch {
    return null;
  }
}

const styles = StyleSheet.create({ page: { flex: 1 } });

void ({ AuthWebContent } satisfies typeof import('./AuthWebContent'));
