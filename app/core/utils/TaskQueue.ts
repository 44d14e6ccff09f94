/** Runs one task at a time, in the order they came. A task that fails doesn't keep the next one from starting. */
export class TaskQueue {
  private last: Promise<unknown> = Promise.resolve();

  /** Yields what the task itself yields, or fails as it fails. */
  add<T>(task: () => Promise<T>): Promise<T> {
    const result = this.last.then(task);
    this.last = result.catch(() => {});
    return result;
  }
}
