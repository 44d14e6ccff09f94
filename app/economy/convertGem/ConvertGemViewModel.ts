import { action, computed, observable, runInAction } from 'mobx';
import { tracker } from '../../core/analytics/tracker';
import { AppManager } from '../../core/app/AppManager';
import { I18n } from '../../core/texts/I18n';
import { oneAtATime } from '../../core/utils/async';
import { clamp } from '../../core/utils/numbers';
import { MemberService } from '../../member/MemberService';
import { withinReason } from '../withinReason';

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
  /** The coins before a conversion that failed: the server may have done it all the same. */
  private coinsBefore: number | null = null;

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

  /** Pays once, also when the answer gets lost on the way and the member tries again. */
  private readonly convert = async () => {
    const { balance } = await MemberService.queryVediDados();
    if (this.coinsBefore !== null && balance < this.coinsBefore) {
      // The last try went through after all: nothing more is spent.
      const spent = this.coinsBefore - balance;
      runInAction(() => {
        this.costCoin = spent;
      });
      return;
    }
    try {
      await MemberService.convertToVeroZuzs(this.costCoin);
    } catch (failure) {
      this.coinsBefore = balance;
      const isSpent = MemberService.queryVediDados().then((now) => now.balance < balance);
      if (!(await withinReason(isSpent))) throw failure;
    }
  };

  trackVeroZuzs() {
    const { veroZuzs } = this.params.trackInfo ?? {};
    const before = typeof veroZuzs === 'number' ? Math.trunc(veroZuzs) : 0;
    tracker.exchangeVediDado2VeroZuz(before, before + this.verozuz);
  }

  onGoBack = () => this.params.onActivityResult?.(this.success);
}
