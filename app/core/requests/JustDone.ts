import { UserStore } from '../stores/UserStore';

/** Longer than it takes until each server knows what one of them was told. */
export const SERVER_LAG_MS = 30_000;

/**
 * What the signed-in member has just changed about something, such as a team that they left or a post that they deleted. A
 * server that is some seconds behind still says otherwise, so a service puts this on top of what it reads. Afterwards the
 * server's word holds again.
 */
export class JustDone<Facts extends object> {
  private readonly entries = new Map<string, { facts: Partial<Facts>; until: number; session: object }>();

  note(id: string | number, facts: Partial<Facts>) {
    const { session } = UserStore;
    this.entries.set(String(id), { facts: { ...this.of(id), ...facts }, until: Date.now() + SERVER_LAG_MS, session });
  }

  /** Nothing once it was long enough ago, or for the next member. */
  of(id: string | number): Partial<Facts> {
    const entry = this.entries.get(String(id));
    return entry && entry.session === UserStore.session && Date.now() < entry.until ? entry.facts : {};
  }
}
