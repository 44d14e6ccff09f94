import { action, observable, runInAction } from 'mobx';
import { afterPause } from '../../core/utils/async';
import { extractMeta, type LinkMeta } from '../links/linkMeta';

/** A link is looked up once nobody has changed it for so long. */
const TYPING_PAUSE_MS = 1500;

/** Finds out what a link leads to that is still being typed. */
export class LinkLookup {
  /** The answer for the link as it is now is still to come. */
  @observable accessor isWaiting = false;
  private isReading = false;
  private readonly pause = afterPause(TYPING_PAUSE_MS, () => this.read());

  constructor(
    private readonly link: () => string | null,
    /** Gets nothing for a link that leads nowhere. */
    private readonly onEnd: (meta: LinkMeta | null) => void,
  ) {}

  @action onChanged(link: string | null) {
    this.pause.cancel();
    this.isWaiting = !!link;
    if (link) this.pause.ask();
  }

  cancel() {
    this.pause.cancel();
  }

  /** Reads again and again until the link has stayed the same. */
  async read() {
    if (this.isReading) return; // It goes on with the link as it is by then.
    this.isReading = true;
    let url: string | null;
    let meta: LinkMeta | null | undefined;
    do {
      url = this.link();
      [meta] = url ? await extractMeta(url) : [];
    } while (url !== this.link());
    this.isReading = false;
    runInAction(() => {
      this.isWaiting = false;
      this.onEnd(meta ?? null);
    });
  }
}
