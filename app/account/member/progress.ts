import { BattlePassInfo } from '../../core/stores/BattlePassInfo';
import { UserStore } from '../../core/stores/UserStore';
import { MemberV2Api } from '../MemberV2Api';
import { base } from './base';

export async function getBattlePassPersonalInfo(): Promise<BattlePassInfo> {
  const { profile } = UserStore;
  const reply = await base.runRequest(new MemberV2Api.QueryBattlePassPersonalInfo());
  const info = BattlePassInfo.fromJSON(reply.member_pass_info);
  profile?.updateBattlePass(info);
  return info;
}
