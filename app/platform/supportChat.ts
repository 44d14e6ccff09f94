import { TurboModuleRegistry } from 'react-native';

/** Starts the customer-support chat and, once it stands, shows its floating button. A failed start shows nothing. */
export async function startSupportChat(appKey: string, accessKey: string): Promise<void> {
  // Without its native half the library fails while it loads.
  if (!TurboModuleRegistry.get('RNZohoSalesIQMobilisten')) {
    console.warn('The support chat has keys, but this build is without its library: see react-native.config.js.');
    return;
  }
  const { ZohoSalesIQ } =
    require('@react-native-zohosalesiq/mobilisten') as typeof import('@react-native-zohosalesiq/mobilisten');
  await ZohoSalesIQ.initialize({ appKey, accessKey });
  ZohoSalesIQ.Launcher.show(ZohoSalesIQ.Launcher.VisibilityMode.ALWAYS);
}
