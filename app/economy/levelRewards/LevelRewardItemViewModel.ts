import { action, observable } from 'mobx';
import { ScreenTracker } from '../../core/analytics/ScreenTracker';
import { AppManager } from '../../core/app/AppManager';
import { Once } from '../../core/requests/Once';
import { I18n } from '../../core/texts/I18n';
import { oneAtATime } from '../../core/utils/async';
import { MemberService } from '../../member/MemberService';
import type { PassLevel } from '../../member/progress/BattlePassBasicInfo';
import type { BattlePassViewModel } from '../BattlePassViewModel';
import type { RewardAction } from '../RewardButton';

interface Standing {
  /** The member's level. */
  currentLevel: number;
  hasRewardAcquired: boolean;
}

/** What a level gives. It is made anew whenever the member's standing changes. */
export class LevelRewardItemViewModel {
  /** The level, by which the reward is claimed. */
  readonly id: number;
  readonly level: number;
  readonly icon: string | null;
  readonly code?: string;
  readonly label: string;
  readonly currentLevel: number;
  @observable accessor hasRewardAcquired: boolean;
  @observable accessor title: string | undefined;
  @observable accessor description: string | undefined;

  constructor(
    { level, rewards }: PassLevel,
    { currentLevel, hasRewardAcquired }: Standing,
    private readonly parent: BattlePassViewModel<LevelRewardItemViewModel>,
  ) {
    const [reward] = rewards; // Only the first one is shown.
    this.id = level;
    this.level = level;
    this.icon = AppManager.addressOf(reward?.item.image);
    this.code = reward?.item.code;
    this.label = reward ? `+${reward.quantity ?? ''}` : '--';
    this.currentLevel = currentLevel;
    this.hasRewardAcquired = hasRewardAcquired;
  }

  /** The level is reached. */
  get isCompleted() {
    return this.currentLevel >= this.level;
  }

  get isClaimable() {
    return this.isCompleted && !this.hasRewardAcquired;
  }

  get rewardModalButton(): RewardAction {
    if (!this.isCompleted) return { text: I18n.t('btn_close'), isBorder: true, onClick: this._onCloseRewardClick };
    return { text: I18n.t('me_battle_pass_rewards_claim'), onClick: this._onRewardClaimClick };
  }

  onClick = () => this._onShowRewardClick();

  _onShowRewardClick = oneAtATime(async () => {
    await this._loadDetail();
    ScreenTracker.send(`reward|${this.title}`);
    this.parent.onRewardModalOpen(this);
  });

  /** Once: what couldn't be read stays empty. */
  async _loadDetail() {
    const { code } = this;
    if (this.title !== undefined || this.description !== undefined) return;
    if (!code) {
      this.setTexts('--', '--');
      return;
    }
    await AppManager.whileBusy(async () => {
      const { title = '', description = '' } = await MemberService.getBattlePassLevelRewardDetail(code);
      this.setTexts(title, description);
    });
  }

  @action private setTexts(title: string, description: string) {
    this.title = title;
    this.description = description;
  }

  _onCloseRewardClick = () => this.parent.onRewardModalClose();

  _onRewardClaimClick = oneAtATime(async () => {
    const { id, icon, label, once, isTaken } = this;
    const run = () => MemberService.acquireBattlePassSingleReward(id);
    if (await this.parent.claim({ rewards: [{ icon, label }], once, run, isTaken })) this.setTaken();
  });

  @action private setTaken() {
    this.hasRewardAcquired = true;
  }

  private readonly once = new Once(() => I18n.t('me_menu_battle_pass'));
  private readonly isTaken = async () => {
    const { acquiredPassItemIds = [] } = await MemberService.getBattlePassPersonalInfo();
    return acquiredPassItemIds.includes(String(this.id));
  };
}
