import { BattlePassInfo } from '../../core/records/BattlePassInfo';
import { UserStore } from '../../core/stores/UserStore';
import { base } from '../base';
import { BattlePassBasicInfo } from './BattlePassBasicInfo';
import { BattlePassPersonalInfo } from './BattlePassPersonalInfo';
import { EstoreApi } from './EstoreApi';
import { MissionInfo } from './MissionInfo';
import {
  AcquireBattlePassSingleReward,
  AcquireMissionReward,
  QueryBattlePassBasic,
  QueryBattlePassPersonalInfo,
  QueryLanguagePack,
  QueryMissionProgresses,
  QueryMissions,
} from './progressApi';
import { WalletApi } from './WalletApi';

// ── Wallet ──

export const queryVeroZuzs = async () => (await base.runRequest(new WalletApi.QueryVeroZuzs())).member_verozuz;
export const queryVediDados = async () => (await base.runRequest(new WalletApi.QueryVediDados())).member_vedidado;

export const convertToVeroZuzs = (vediDado: number) => base.runRequest(new EstoreApi.ConvertToStartGem(vediDado));

// ── Missions ──

interface Missions {
  missions: readonly MissionInfo[];
  weeklyMissionEndAt?: string | null;
  /** Whether a reward waits to be taken. */
  hasUncheckMission?: boolean | null;
  /** Why they couldn't be read. */
  failed?: unknown;
}

/** Never fails: without both answers there are no missions. */
export async function queryMissions(): Promise<Missions> {
  try {
    const [{ mission_list, weekly_mission_end_at }, { mission_record, has_uncheck_mission }] = await Promise.all([
      base.runRequest(new QueryMissions()),
      base.runRequest(new QueryMissionProgresses()),
    ]);
    const missions = (mission_list ?? []).map((mission) => {
      const { progress, has_reward_acquired, has_mission_completed } = mission_record[mission.vt_mission_code] ?? {};
      return MissionInfo.fromJSON({ ...mission, progress, has_reward_acquired, has_mission_completed });
    });
    return { missions, weeklyMissionEndAt: weekly_mission_end_at, hasUncheckMission: has_uncheck_mission };
  } catch (failed) {
    return { missions: [], weeklyMissionEndAt: null, hasUncheckMission: null, failed };
  }
}

export async function acquireMissionReward(missionCode: string): Promise<void> {
  await updateBattlePass(new AcquireMissionReward(missionCode));
}

// ── Battle pass: every answer about the member's progress also goes into the profile, where the pages read it ──

let lastTurn = 0;
/** The turn whose answer the profile has. */
let shownTurn = 0;

/**
 * An answer that arrives after a newer one must not take a claimed reward away again. A read tells how things stood when it
 * was sent, a claim how they stand since.
 */
async function updateBattlePass(request: QueryBattlePassPersonalInfo) {
  lastTurn += 1;
  let turn = lastTurn;
  const { member_pass_info } = await base.runRequest(request);
  if (request.isWrite) {
    lastTurn += 1;
    turn = lastTurn;
  }
  const info = BattlePassInfo.fromJSON(member_pass_info);
  if (turn > shownTurn) {
    shownTurn = turn;
    UserStore.profile?.updateBattlePass(info);
  }
  return member_pass_info;
}

export async function getBattlePassPersonalInfo(): Promise<BattlePassPersonalInfo> {
  return BattlePassPersonalInfo.fromJSON(await updateBattlePass(new QueryBattlePassPersonalInfo()));
}

export async function getBattlePassBasicInfo(): Promise<BattlePassBasicInfo> {
  return BattlePassBasicInfo.fromJSON((await base.runRequest(new QueryBattlePassBasic())).season_pass);
}

export async function acquireBattlePassSingleReward(level: number): Promise<void> {
  await updateBattlePass(new AcquireBattlePassSingleReward(level));
}

/** Both texts are empty when they can't be read. */
export async function getBattlePassLevelRewardDetail(
  itemCode: string,
): Promise<{ title?: string; description?: string }> {
  const nothing = { title: '', description: '' };
  try {
    const { item_lang_packs } = await base.runRequest(new QueryLanguagePack([itemCode]));
    const texts = item_lang_packs[itemCode];
    return texts ? { title: texts.title, description: texts.description } : nothing;
  } catch {
    return nothing;
  }
}
