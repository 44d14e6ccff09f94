import { AppEvent } from './AppEvent';

/** One of the members of `Event`. */
export interface EventCategory {
  readonly NAME: symbol;
}

/** Listeners get every event of their category, and find out by `instanceof` which one it is and what it brings. */
export type EventListener = (event: AppEvent) => void;

interface Registration {
  category: symbol;
  listener: EventListener;
  /** Names the listener in reports to the developer. */
  key?: string;
}

/**
 * Tells the screens what a service has changed on the server, so that they patch their lists instead of loading them
 * again. Every listener has run when `emit` returns.
 */
class EventBusClass {
  private registrations: readonly Registration[] = [];

  on(category: EventCategory, listener: EventListener, key?: string): void {
    this.registrations = [...this.registrations, { category: nameOf(category), listener, key }];
  }

  emit(event: AppEvent): void {
    if (!(event instanceof AppEvent)) throw new Error('event should be instance of AppEvent');
    if (!event.validate()) throw new Error('invalid event');
    for (const { category, listener, key } of this.registrations) {
      if (category !== event.category) continue;
      try {
        listener(event);
      } catch (error) {
        // The service's call has succeeded, whatever one of the listeners makes of it.
        console.warn(`Listener ${key} failed on ${String(event.name)}.`, error);
      }
    }
  }

  removeListener(category: EventCategory, listener: EventListener, _key?: string): void {
    const name = nameOf(category);
    const index = this.registrations.findIndex((entry) => entry.category === name && entry.listener === listener);
    this.registrations = this.registrations.filter((_, i) => i !== index);
  }

  removeAllListeners(): void {
    this.registrations = [];
  }
}

function nameOf(category: EventCategory): symbol {
  if (!category?.NAME) throw new Error('Invalid category');
  return category.NAME;
}

export const EventBus = new EventBusClass();
