import { observableRef, runInAction } from 'mobx';
import { format } from '../../core/texts/format';
import { I18n } from '../../core/texts/I18n';

/** How a tip leaves. */
export const DisplayType = { FadeOut: 'fade out', Stay: 'stay' } as const;
export type DisplayType = (typeof DisplayType)[keyof typeof DisplayType];

export const TIP_TYPE = {
  NoPoint: 'no point',
  LowPoint: 'low point',
  AskToUse: 'ask to use',
  FreePoint: 'free point',
} as const;
export type TipType = (typeof TIP_TYPE)[keyof typeof TIP_TYPE];

export interface Tip {
  type: TipType;
  text: string;
  /** What a tap on the text does. */
  action?: (tip: Tip) => void;
}
type ShownTip = Tip & { displayType: DisplayType };

const tip = (type: TipType, key: string) => () => ({ type, text: I18n.t(key) });

/** Each looks its text up when it is added. */
export const TIP = {
  NoPoint: tip(TIP_TYPE.NoPoint, 'orvane_point_hint_under_zero'),
  LowPoint: tip(TIP_TYPE.LowPoint, 'orvane_point_under300'),
  AskToUse: tip(TIP_TYPE.AskToUse, 'orvane_ask_to_try'),
  freePoint: (count = 0) => ({
    type: TIP_TYPE.FreePoint,
    text: format(I18n.t('orvane_hint_receive_orvane_point'), count),
  }),
};

const SHOWN_MS = 3000;

/** Shows one tip at a time. One that fades out on its own comes before those that stay. */
export class TalkTipViewModel {
  @observableRef accessor tip: ShownTip | null = null;
  list: readonly ShownTip[] = [];
  private task: ReturnType<typeof setTimeout> | undefined;

  /** The header fades the shown tip out, and then calls `onFadeOutCallback`. */
  constructor(private readonly header: { fadeOut(force: boolean): void }) {}

  addTip(displayType: DisplayType, added: Tip) {
    this.addTips(displayType, [added]);
  }

  addTips(displayType: DisplayType, tips: readonly Tip[]) {
    const all = [...this.list, ...tips.map((each) => ({ ...each, displayType }))];
    const of = (type: DisplayType) => all.filter((each) => each.displayType === type);
    this.list = [...of(DisplayType.FadeOut), ...of(DisplayType.Stay)];
    this.display();
  }

  removeTips(type: TipType) {
    this.list = this.list.filter((each) => each.type !== type);
    if (this.tip?.type === type) this.fadeOut(true);
  }

  /** `faded` is the tip that the fade began with: one that was added meanwhile stays. */
  onFadeOutCallback(isComplete: boolean, force: boolean, faded = this.tip) {
    if (!isComplete || this.tip !== faded) return;
    if (force || this.tip?.displayType === DisplayType.FadeOut) this.show(null);
  }

  fadeOut(force = false) {
    this.header.fadeOut(force);
  }

  dispose() {
    clearTimeout(this.task);
  }

  private display = () => {
    clearTimeout(this.task);
    const [next, ...rest] = this.list;
    if (next) {
      this.list = rest;
      this.show(next);
      this.task = setTimeout(this.display, SHOWN_MS);
    } else if (this.tip?.displayType === DisplayType.FadeOut) {
      this.fadeOut();
    }
  };

  private show(shown: ShownTip | null) {
    runInAction(() => {
      this.tip = shown;
    });
  }
}
