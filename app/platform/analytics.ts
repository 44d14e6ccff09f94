export type EventParams = Readonly<Record<string, string | number | boolean | undefined>>;

type Client = typeof import('@react-native-firebase/analytics');

let client: Promise<Client> | undefined;

/** The service's code waits until the first screen has been drawn; what is reported before that goes out then. */
function getClient(): Promise<Client> {
  client ??= new Promise<void>((resolve) => requestIdleCallback(() => resolve(), { timeout: 3000 })).then(
    () => import('@react-native-firebase/analytics'),
  );
  return client;
}

export async function logEvent(name: string, params: EventParams): Promise<void> {
  const { getAnalytics, logEvent: send } = await getClient();
  await send(getAnalytics(), name as string, params);
}

export async function setCollectionEnabled(isEnabled: boolean): Promise<void> {
  const { getAnalytics, setAnalyticsCollectionEnabled } = await getClient();
  await setAnalyticsCollectionEnabled(getAnalytics(), isEnabled);
}

/** Null forgets the member. */
export async function setUserId(id: string | null): Promise<void> {
  const { getAnalytics, setUserId: set } = await getClient();
  await set(getAnalytics(), id);
}

/** Null removes a property. */
export async function setUserProperties(properties: Readonly<Record<string, string | null>>): Promise<void> {
  const { getAnalytics, setUserProperties: set } = await getClient();
  await set(getAnalytics(), properties);
}
