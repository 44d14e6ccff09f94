import { AppManager } from '../../core/app/AppManager';
import { DecorationChooser } from './DecorationChooser';

export interface ChangeFrameOptions {
  /** Shown with the avatar inside the frames. */
  level: string | number;
  avatar: unknown;
  /** Called with the new frame once it is in use. */
  onUpdated?: (border?: unknown) => void;
}

/** Lets an avatar frame be chosen. A subclass says whose, by `_doQuery` and `_doApply`. */
export class BaseChangeFrameScreenViewModel extends DecorationChooser<unknown> {
  readonly level: string | number;
  readonly avatar: string;

  constructor({ level, avatar, onUpdated }: ChangeFrameOptions) {
    super();
    this.level = level;
    this.avatar = AppManager.getAbsoluteURL(avatar);
    this.onUpdated = onUpdated;
  }

  get originalBorderCode() {
    return this.originalCode;
  }

  get selectedFrame() {
    return this.selected;
  }

  onEnter = () => this.enterOnce(() => this._queryFrames());

  _queryFrames(): Promise<void> {
    return this.query();
  }

  protected pickResult(applied: { border?: unknown } | null | undefined) {
    return applied?.border;
  }
}
