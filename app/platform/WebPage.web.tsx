import * as React from 'react';
import { View } from 'react-native';
import type { WebPageProps } from './WebPage';

type PageWindow = Window & { ReactNativeWebView?: { postMessage(text: string): void }; eval(script: string): unknown };

/** The local services play the site, so its pages belong to the app's own origin. Other pages are shown, not heard. */
export function WebPage({ url, script = '', onMessage, title, style }: WebPageProps) {
  const report = React.useRef(onMessage);
  report.current = onMessage;
  const onLoad = ({ currentTarget }: React.SyntheticEvent<HTMLIFrameElement>) => {
    const page = currentTarget.contentWindow as PageWindow;
    try {
      const sender = page.location.href;
      page.ReactNativeWebView = { postMessage: (data) => report.current?.({ data, url: sender }) };
      page.eval(script);
    } catch {
      // A page of somebody else, or a fault of the script: as on a phone, the page itself goes on.
    }
  };
  return (
    <View style={style}>
      {/* Another address in the same frame would be one more step for the browser's back button. */}
      <iframe key={url} title={title} src={url} onLoad={onLoad} style={{ border: 0, width: '100%', height: '100%' }} />
    </View>
  );
}

void ({ WebPage } satisfies typeof import('./WebPage'));
