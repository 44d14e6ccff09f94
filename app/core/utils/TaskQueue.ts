/** Runs one task at a time, in the order they came. A task that fails doesn't keep the next one from starting. */
export class TaskQueue {
  private last: Promise<unknown> = Promise.resolve();
  private taken = 0;

  /** So many tasks have room, the running one included: a further one is refused. */
  constructor(private readonly places = Number.POSITIVE_INFINITY) {}

  /** Yields what the task itself yields, or fails as it fails. */
  async add<T>(task: () => Promise<T>): Promise<T> {
    if (this.taken >= this.places) throw new Error('The queue is full.');
    this.taken += 1;
    const result = this.last.then(task);
    this.last = result.catch(() => {});
    try {
      return await result;
    } finally {
      this.taken -= 1;
    }
  }
}
