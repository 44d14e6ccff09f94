import { PassReward, type PassRewardJSON } from './PassReward';

interface LevelJSON {
  level: number;
  is_premium?: boolean;
  rewards?: readonly PassRewardJSON[] | null;
}

export interface SeasonPassJSON {
  season_no?: string | number;
  max_level?: number;
  exp_per_level?: number;
  start_at?: string;
  end_at?: string;
  is_premium_open?: boolean;
  common_reward?: readonly LevelJSON[] | null;
  premium_reward?: readonly LevelJSON[] | null;
}

/** What reaching a level gives. */
export interface PassLevel {
  level: number;
  isPremium?: boolean;
  rewards: readonly PassReward[];
}

const toLevels = (levels: readonly LevelJSON[] | null | undefined): PassLevel[] =>
  (levels ?? []).map(({ level, is_premium, rewards }) => ({
    level,
    isPremium: is_premium,
    rewards: (rewards ?? []).map(PassReward.fromJSON),
  }));

/** One season of the battle pass, the same for everybody. */
export class BattlePassBasicInfo {
  readonly season?: string | number;
  readonly maxLevel?: number;
  readonly expPerLevel?: number;
  readonly startAt?: string;
  readonly endAt?: string;
  readonly isPremiumOpen?: boolean;
  readonly commonRewards!: readonly PassLevel[];
  readonly premiumRewards!: readonly PassLevel[];

  constructor(fields: BattlePassBasicInfo) {
    Object.assign(this, fields);
  }

  static fromJSON(json: SeasonPassJSON): BattlePassBasicInfo {
    return new BattlePassBasicInfo({
      season: json.season_no,
      maxLevel: json.max_level,
      expPerLevel: json.exp_per_level,
      startAt: json.start_at,
      endAt: json.end_at,
      isPremiumOpen: json.is_premium_open,
      commonRewards: toLevels(json.common_reward),
      premiumRewards: toLevels(json.premium_reward),
    });
  }
}
