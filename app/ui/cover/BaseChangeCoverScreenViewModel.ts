import { DecorationChooser } from './DecorationChooser';

export interface ChangeCoverOptions {
  /** Called with the new cover once it is in use. */
  onUpdated?: (cover?: unknown) => void;
}

/** Lets a cover be chosen. A subclass says whose, by `_doQuery` and `_doApply`. */
export class BaseChangeCoverScreenViewModel extends DecorationChooser<unknown> {
  constructor({ onUpdated }: ChangeCoverOptions = {}) {
    super();
    this.onUpdated = onUpdated;
  }

  get originalCoverCode() {
    return this.originalCode;
  }

  get selectedCover() {
    return this.selected;
  }

  onEnter = () => this.enterOnce(() => this._queryCovers());

  _queryCovers(): Promise<void> {
    return this.query();
  }

  protected pickResult(applied: { cover?: unknown } | null | undefined) {
    return applied?.cover;
  }
}
