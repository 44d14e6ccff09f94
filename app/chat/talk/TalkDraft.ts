import { action, observable, observableRef } from 'mobx';
import { Drafts } from '../../core/drafts/Drafts';

/** A text that has left the field, and of which nobody knows yet whether it has arrived. */
interface Unsent {
  text: string;
  /** When the last message before it was said: it can only stand behind that. */
  after: number;
  /** The field has it again. */
  isBack?: boolean;
  /** It hasn't arrived, and only tells where those that are still on their way belong. */
  hasFailed?: boolean;
}

/** Texts that this run of the app is sending, with whether they arrive: their page may be left and opened anew meanwhile. */
const onTheirWay = new Map<string, Promise<boolean>>();

/**
 * What the member writes into a conversation. A text that is sent leaves the field at once. It comes back when that fails, or
 * when the app is closed meanwhile.
 */
export class TalkDraft {
  @observable accessor inputMsg = '';
  @observableRef accessor unsent: readonly Unsent[] = [];

  constructor(private readonly key: string) {
    Drafts.keep(this, key, ['inputMsg', 'unsent']);
    for (const sent of this.unsent.toReversed()) {
      const arrival = onTheirWay.get(this.nameOf(sent));
      if (arrival) arrival.then((hasArrived) => this.settle(sent, hasArrived));
      else if (!sent.isBack) this.giveBack(sent);
    }
  }

  /** The field holds a text that may have arrived all the same. */
  get isInDoubt(): boolean {
    return this.unsent.some(({ isBack, hasFailed }) => isBack && !hasFailed);
  }

  @action setInput(text: string) {
    this.inputMsg = text;
  }

  /** Empties the field while its text is sent. `send` yields whether it has arrived. */
  async send(after: number, send: (text: string) => Promise<boolean>): Promise<boolean> {
    const sent: Unsent = { text: this.inputMsg, after };
    this.setUnsent([...this.unsent, sent]);
    this.setInput('');
    const arrival = send(sent.text);
    onTheirWay.set(this.nameOf(sent), arrival);
    const hasArrived = await arrival;
    this.settle(sent, hasArrived);
    onTheirWay.delete(this.nameOf(sent));
    return hasArrived;
  }

  /** Names a text in `onTheirWay`. */
  private nameOf = ({ text, after }: Unsent) => `${this.key} ${after} ${text}`;

  private settle(sent: Unsent, hasArrived: boolean) {
    if (hasArrived) this.setUnsent(this.unsent.filter((each) => each !== sent));
    else this.giveBack(sent);
  }

  /** What was sent after all is offered no more, unless it was changed. */
  takeBack(hasArrived: (text: string, after: number) => boolean) {
    let above = ''; // What hasn't arrived stays.
    const left: Unsent[] = [];
    for (const sent of this.unsent) {
      const field = `${this.inputMsg}\n`;
      const through = `${above}${sent.text}\n`;
      const isThere = sent.isBack && field.startsWith(through);
      if (!sent.isBack) left.push(sent);
      else if (!sent.hasFailed && hasArrived(sent.text, sent.after)) {
        if (isThere) this.setInput(`${above}${field.slice(through.length)}`.slice(0, -1));
      } else if (isThere) {
        above = through;
        left.push({ ...sent, hasFailed: true });
      }
    }
    this.setUnsent(left.some(({ isBack }) => !isBack) ? left : []);
  }

  /** Behind what was sent before it and is back already, and before what was typed since. */
  private giveBack(sent: Unsent) {
    const earlier = this.unsent.slice(0, this.unsent.indexOf(sent)).filter(({ isBack }) => isBack);
    const above = earlier.map(({ text }) => `${text}\n`).join('');
    // The member may have changed it since.
    const start = `${this.inputMsg}\n`.startsWith(above) ? above : '';
    const since = this.inputMsg.slice(start.length);
    this.setInput(`${start}${sent.text}${since && `\n${since}`}`);
    this.setUnsent(this.unsent.map((each) => (each === sent ? { ...sent, isBack: true } : each)));
  }

  @action private setUnsent(texts: readonly Unsent[]) {
    this.unsent = texts;
  }
}
