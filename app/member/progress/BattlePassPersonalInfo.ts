import { BattlePassInfo, type BattlePassJSON } from '../../core/records/BattlePassInfo';

export interface BattlePassPersonalJSON extends BattlePassJSON {
  is_pass_finished?: boolean;
  is_premium?: boolean;
}

/** How far the signed-in member has come in this season's battle pass. */
export class BattlePassPersonalInfo {
  readonly isFinished?: boolean;
  readonly isPremium?: boolean;
  /** Experience that one level takes. */
  readonly levelExp?: number;
  readonly memberLevel?: number;
  readonly memberTotalExp?: number;
  readonly memberExpInLevel?: number;
  /** Levels whose reward has been taken, as texts. */
  readonly acquiredPassItemIds?: readonly string[];

  constructor(fields: BattlePassPersonalInfo) {
    Object.assign(this, fields);
  }

  static fromJSON(json: BattlePassPersonalJSON): BattlePassPersonalInfo {
    return new BattlePassPersonalInfo({
      isFinished: json.is_pass_finished,
      isPremium: json.is_premium,
      ...BattlePassInfo.fromJSON(json),
    });
  }
}
