import { computed } from 'mobx';
import type { PassLevel } from '../../member/progress/BattlePassBasicInfo';
import { BattlePassViewModel } from '../BattlePassViewModel';
import { LevelRewardItemViewModel } from './LevelRewardItemViewModel';

const ROW_LENGTH = 3;

export class LevelRewardsViewModel extends BattlePassViewModel<LevelRewardItemViewModel> {
  constructor(private readonly _commonRewards: readonly PassLevel[] = []) {
    super();
  }

  @computed get rewards(): readonly LevelRewardItemViewModel[] {
    const { level, acquired } = this.battlePass;
    const currentLevel = Number(level) || 0;
    return this._commonRewards.map((reward) => {
      const hasRewardAcquired = acquired.includes(String(reward.level));
      return new LevelRewardItemViewModel(reward, { currentLevel, hasRewardAcquired }, this);
    });
  }

  @computed get groupRewards(): readonly (readonly LevelRewardItemViewModel[])[] {
    const rows = Math.ceil(this.rewards.length / ROW_LENGTH);
    return Array.from({ length: rows }, (_, row) => this.rewards.slice(row * ROW_LENGTH, (row + 1) * ROW_LENGTH));
  }

  keyExtractor = (row: readonly LevelRewardItemViewModel[]) => row.map(({ id }) => id).join(',');
}
