import type { EventParams } from './analytics';

const KEPT_EVENTS = 100;

/** What a phone would have sent. The browser sends nothing; developers and tests read it here. */
export const reported = {
  isEnabled: false,
  userId: null as string | null,
  userProperties: {} as Record<string, string | null>,
  /** The latest events, oldest first. */
  events: [] as { name: string; params: EventParams }[],
};

export async function logEvent(name: string, params: EventParams): Promise<void> {
  reported.events = [...reported.events, { name, params }].slice(-KEPT_EVENTS);
}

export async function setCollectionEnabled(isEnabled: boolean): Promise<void> {
  reported.isEnabled = isEnabled;
}

export async function setUserId(id: string | null): Promise<void> {
  reported.userId = id;
}

export async function setUserProperties(properties: Readonly<Record<string, string | null>>): Promise<void> {
  reported.userProperties = { ...reported.userProperties, ...properties };
}

void ({ logEvent, setCollectionEnabled, setUserId, setUserProperties } satisfies typeof import('./analytics'));
