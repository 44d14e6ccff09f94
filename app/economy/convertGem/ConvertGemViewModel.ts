import { action, computed, observable, runInAction } from 'mobx';
import { tracker } from '../../core/analytics/tracker';
import { AppManager } from '../../core/app/AppManager';
import { Once } from '../../core/requests/Once';
import { I18n } from '../../core/texts/I18n';
import { oneAtATime } from '../../core/utils/async';
import { clamp } from '../../core/utils/numbers';
import { MemberService } from '../../member/MemberService';

export interface ConvertGemParams {
  /** The member's star coins: the most that can be spent. */
  coins?: number;
  /** Called once, when the page is gone: whether anything was converted. */
  onActivityResult?: (isConverted: boolean) => void;
  /** For analytics: the star gems before the conversion. */
  trackInfo?: { veroZuzs?: unknown };
}

const GEMS_PER_COIN = 200;
export const DEFAULT_COIN = 1;

export class ConvertGemViewModel {
  /** Whole ones only. */
  readonly totalCoin: number;
  success = false;
  @observable accessor showConfirm = false;
  /** The star coins to spend. */
  @observable accessor costCoin = DEFAULT_COIN;
  private readonly payment = new Once(() => I18n.t('a11y_me'));
  /** The member's coins before the first try. */
  private coinsBefore = 0;

  constructor(
    private readonly params: ConvertGemParams,
    private readonly close: () => unknown,
  ) {
    this.totalCoin = Math.max(0, Math.floor(Number(params.coins) || 0));
  }

  /** The star gems that the member gets. */
  @computed get verozuz() {
    return GEMS_PER_COIN * this.costCoin;
  }

  get disabled() {
    return this.totalCoin === 0;
  }

  @action onSliderValueChange = (value: number) => {
    this.costCoin = clamp(Math.round(value), DEFAULT_COIN, Math.max(DEFAULT_COIN, this.totalCoin));
  };

  @action onSubmit = () => {
    this.showConfirm = true;
  };

  @action closeConvertConfirm = () => {
    this.showConfirm = false;
  };

  onConvertCancel = () => this.closeConvertConfirm();

  onConvertConfirm = oneAtATime(async () => {
    this.closeConvertConfirm();
    if (!(await AppManager.whileBusy(this.convert))) return;
    this.trackVeroZuzs();
    this.success = true;
    AppManager.showSuccessToast(I18n.t('me_gem_convert_confirmed'));
    this.close();
  });

  private readonly convert = async () => {
    if (this.payment.triedAt === null) this.coinsBefore = (await MemberService.queryVediDados()).balance;
    const spent = await this.payment.run(async () => {
      await MemberService.convertToVeroZuzs(this.costCoin);
      return this.costCoin;
    }, this.findSpent);
    // An earlier try, with another amount, may have gone through after all.
    runInAction(() => {
      this.costCoin = spent;
    });
  };

  private readonly findSpent = async () => {
    const { balance } = await MemberService.queryVediDados();
    return balance < this.coinsBefore ? this.coinsBefore - balance : undefined;
  };

  trackVeroZuzs() {
    const { veroZuzs } = this.params.trackInfo ?? {};
    const before = typeof veroZuzs === 'number' ? Math.trunc(veroZuzs) : 0;
    tracker.exchangeVediDado2VeroZuz(before, before + this.verozuz);
  }

  onGoBack = () => this.params.onActivityResult?.(this.success);
}
