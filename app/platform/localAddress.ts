import { type TurboModule, TurboModuleRegistry } from 'react-native';

interface SourceCode extends TurboModule {
  getConstants(): { scriptURL?: string | null };
}

/**
 * Where the local services answer on the developer's machine. Its address is another one for each kind of phone; the server
 * that the app's code comes from is there too.
 */
export function localAddress(port = '8080'): string {
  const source = TurboModuleRegistry.get<SourceCode>('SourceCode')?.getConstants().scriptURL;
  const host = /^https?:\/\/([^:/]+)/.exec(source ?? '')?.[1] ?? 'localhost';
  return `http://${host}:${port}`;
}
