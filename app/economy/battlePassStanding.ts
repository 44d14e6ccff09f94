import { MemberService } from '../member/MemberService';

interface BattlePassStanding {
  level: number | string;
  /** Experience gained in the level, and what the level takes. */
  current: number | string;
  total: number | string;
  /** The share of the level that is done; no number where a level takes nothing. */
  progress: number;
  /** Levels whose reward was taken. */
  acquired: readonly string[];
}

/** Where the member stands in the battle pass; "-" for what isn't known. It follows the profile, which every claim changes. */
export function battlePassStanding(): BattlePassStanding {
  const info = MemberService.myProfile.battlePass;
  if (!info) return { level: '-', current: '-', total: '-', progress: 0, acquired: [] };
  const { memberLevel = '-', levelExp: total = 0, memberExpInLevel = 0, acquiredPassItemIds: acquired } = info;
  const current = Math.max(0, memberExpInLevel);
  return { level: memberLevel, current, total, progress: current / total, acquired };
}
