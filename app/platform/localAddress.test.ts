import { TurboModuleRegistry } from 'react-native';
import { localAddress } from './localAddress';

const codeFrom = (scriptURL: string | null) =>
  jest.spyOn(TurboModuleRegistry, 'get').mockReturnValue({ getConstants: () => ({ scriptURL }) });

it.each([
  ['an emulator', 'http://10.0.2.2:8081/index.bundle?platform=android&dev=true', 'http://10.0.2.2:8080'],
  ['a phone in the same network', 'http://192.168.1.20:8081/index.bundle', 'http://192.168.1.20:8080'],
  ['a phone on a cable', 'http://localhost:8081/index.bundle', 'http://localhost:8080'],
  ['a release build on iOS', 'file:///var/containers/main.jsbundle', 'http://localhost:8080'],
  ['a release build on Android', null, 'http://localhost:8080'],
])('%s looks for the local services where its code comes from', (_, source, address) => {
  codeFrom(source);
  expect(localAddress()).toBe(address);
});

it('they may have another port', () => {
  codeFrom('http://10.0.2.2:8081/index.bundle');
  expect(localAddress('9000')).toBe('http://10.0.2.2:9000');
});
