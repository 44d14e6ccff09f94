import { ZohoSalesIQ } from '@react-native-zohosalesiq/mobilisten';

/** Starts the customer-support chat and, once it stands, shows its floating button. A failed start shows nothing. */
export async function startSupportChat(appKey: string, accessKey: string): Promise<void> {
  await ZohoSalesIQ.initialize({ appKey, accessKey });
  ZohoSalesIQ.Launcher.show(ZohoSalesIQ.Launcher.VisibilityMode.ALWAYS);
}
