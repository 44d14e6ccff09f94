/** Keeps the entries that were used last, each for a limited time. */
export class RecentCache<Value> {
  private readonly entries = new Map<string, { value: Value; storedAt: number }>();

  constructor(
    private readonly limit: number,
    private readonly maxAge: number,
  ) {}

  get(key: string): Value | undefined {
    const entry = this.entries.get(key);
    if (!entry) return undefined;
    this.entries.delete(key);
    if (Date.now() - entry.storedAt > this.maxAge) return undefined;
    this.entries.set(key, entry); // Last in the map: used last.
    return entry.value;
  }

  set(key: string, value: Value): void {
    this.entries.delete(key);
    this.entries.set(key, { value, storedAt: Date.now() });
    const [leastUsed] = this.entries.keys();
    if (this.entries.size > this.limit) this.entries.delete(leastUsed);
  }
}
