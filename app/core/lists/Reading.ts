import { action, observable, observableRef, runInAction } from 'mobx';

/**
 * One thing that a server is asked for, as `PagedList` is for lists: `new Reading([], () => …)`. What was read stays while it is
 * read again, and when that fails. An answer that a newer read has overtaken is dropped.
 */
export class Reading<Value> {
  @observableRef accessor value: Value;
  @observable accessor isLoading = false;
  /** It has been read, or that has failed: from now on nothing means that there is nothing. */
  @observable accessor isSettled = false;
  /** Why the last read failed. */
  @observableRef accessor failure: unknown = null;
  private latest: Promise<void> = Promise.resolve();

  constructor(
    /** What there is before the first answer. */
    nothing: Value,
    /** May `show` a part of the answer before the rest is here. */
    private readonly ask: (show: (value: Value) => void) => Promise<Value>,
  ) {
    this.value = nothing;
  }

  /** Resolves once the newest read has ended. It never fails; `failure` tells why there is no answer. */
  @action read = (): Promise<void> => {
    this.isLoading = true;
    const show = (value: Value) => {
      if (thisRead === this.latest && this.isLoading) this.set(value);
    };
    const thisRead: Promise<void> = this.ask(show).then(
      (value) => this.end(thisRead, () => this.set(value)),
      (failure) =>
        this.end(thisRead, () => {
          this.failure = failure ?? new Error('unknown failure');
        }),
    );
    this.latest = thisRead;
    return thisRead;
  };

  /**
   * The same for what a member waits for, `AppManager.whileBusy(reading.readOrFail)`: it fails as the server did. A read that
   * was overtaken leaves that to the newer one, so that the member hears of it once.
   */
  readOrFail = async (): Promise<void> => {
    const thisRead = this.read();
    await thisRead;
    if (thisRead === this.latest && this.failure) throw this.failure;
  };

  /** For what is known without asking, such as a change that the member has just made. */
  @action set(value: Value) {
    this.value = value;
    this.failure = null;
  }

  private end(thisRead: Promise<void>, keep: () => void): Promise<void> | undefined {
    if (thisRead !== this.latest) return this.latest;
    runInAction(() => {
      keep();
      this.isLoading = false;
      this.isSettled = true;
    });
    return undefined;
  }
}
