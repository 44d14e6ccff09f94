import { PassReward, type PassRewardJSON } from './PassReward';

/** How far the member has come in a mission. */
export interface MissionProgressJSON {
  progress?: number;
  has_reward_acquired?: boolean;
  has_mission_completed?: boolean;
}

export interface MissionJSON extends MissionProgressJSON {
  id: number;
  vt_mission_code: string;
  category?: string;
  mission_type?: string;
  progress_limit?: number;
  difficulty?: unknown;
  link?: unknown;
  valid_start_at?: string | null;
  valid_end_at?: string | null;
  mission_requirment_list?: unknown;
  is_weekly?: boolean;
  is_repeatable?: boolean;
  is_challenage?: boolean;
  is_achievement?: boolean;
  mission_reward_list?: readonly PassRewardJSON[] | null;
}

/** Something to do that earns experience for the battle pass. */
export class MissionInfo {
  static readonly CATEGORY = {
    TEAM: 'team',
    SCRIM: 'scrim',
    CLUB: 'club',
    BLOG: 'blog',
    TOURNAMENT: 'tournament',
  } as const;
  static readonly TYPE = { WEEKLY: 'weekly', ACHIEMENT: 'achievement', CHALLENAGE: 'challenage' } as const;

  readonly id!: number;
  /** Under it stand the mission's title and description. */
  readonly code!: string;
  readonly category?: string;
  readonly type?: string;
  /** The count that completes it. */
  readonly progressLimit?: number;
  readonly difficulty?: unknown;
  readonly link?: unknown;
  readonly validStartAt?: string | null;
  readonly validEndSt?: string | null;
  readonly requirementList?: unknown;
  readonly isWeekly?: boolean;
  readonly isRepeatable?: boolean;
  readonly isChallenage?: boolean;
  readonly isAchievement?: boolean;
  readonly rewardList!: readonly PassReward[];
  readonly progress?: number;
  readonly hasRewardAcquired?: boolean;
  readonly hasMissionCompleted?: boolean;

  constructor(fields: MissionInfo) {
    Object.assign(this, fields);
  }

  static fromJSON(json: MissionJSON): MissionInfo {
    return new MissionInfo({
      id: json.id,
      code: json.vt_mission_code,
      category: json.category,
      type: json.mission_type,
      progressLimit: json.progress_limit,
      difficulty: json.difficulty,
      link: json.link,
      validStartAt: json.valid_start_at,
      validEndSt: json.valid_end_at,
      requirementList: json.mission_requirment_list,
      isWeekly: json.is_weekly,
      isRepeatable: json.is_repeatable,
      isChallenage: json.is_challenage,
      isAchievement: json.is_achievement,
      rewardList: (json.mission_reward_list ?? []).map(PassReward.fromJSON),
      progress: json.progress,
      hasRewardAcquired: json.has_reward_acquired,
      hasMissionCompleted: json.has_mission_completed,
    });
  }
}
