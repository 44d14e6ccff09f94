type BattlePassFields = Pick<
  BattlePassInfo,
  'levelExp' | 'memberLevel' | 'memberTotalExp' | 'memberExpInLevel' | 'acquiredPassItemIds'
>;

export interface BattlePassJSON {
  level_exp?: number;
  member_level?: number;
  member_total_exp?: number;
  member_exp_in_level?: number;
  acquired_pass_item_id?: readonly string[];
}

/** How far the member has come in the battle pass. */
export class BattlePassInfo {
  /** Experience that one level takes. */
  readonly levelExp?: number;
  readonly memberLevel?: number;
  readonly memberTotalExp?: number;
  readonly memberExpInLevel?: number;
  /** Levels whose reward has been taken. */
  readonly acquiredPassItemIds: readonly string[];

  constructor(values: Partial<BattlePassFields> = {}) {
    this.levelExp = values.levelExp;
    this.memberLevel = values.memberLevel;
    this.memberTotalExp = values.memberTotalExp;
    this.memberExpInLevel = values.memberExpInLevel;
    this.acquiredPassItemIds = Array.isArray(values.acquiredPassItemIds) ? values.acquiredPassItemIds : [];
  }

  static fromJSON(json: BattlePassJSON): BattlePassInfo {
    return new BattlePassInfo({
      levelExp: json.level_exp,
      memberLevel: json.member_level,
      memberTotalExp: json.member_total_exp,
      memberExpInLevel: json.member_exp_in_level,
      acquiredPassItemIds: json.acquired_pass_item_id,
    });
  }
}
