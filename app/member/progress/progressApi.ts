import { ApiRequest } from '../../core/requests/ApiRequest';
import type { SeasonPassJSON } from './BattlePassBasicInfo';
import type { BattlePassPersonalJSON } from './BattlePassPersonalInfo';
import type { MissionJSON, MissionProgressJSON } from './MissionInfo';

// The server's addresses say "misson" where missions are read, and "mission" where a reward is taken.

interface MissionsReply {
  mission_list?: readonly MissionJSON[] | null;
  weekly_mission_end_at?: string;
}

export class QueryMissions extends ApiRequest<MissionsReply> {
  constructor() {
    super('get', '/api/v2/member/misson/basic-info', true, true);
  }
}

interface MissionProgressesReply {
  /** By the mission's code. */
  mission_record: Record<string, MissionProgressJSON | undefined>;
  has_uncheck_mission?: boolean;
}

export class QueryMissionProgresses extends ApiRequest<MissionProgressesReply> {
  constructor() {
    super('get', '/api/v2/member/misson/personal-info', true);
  }
}

interface PassReply {
  member_pass_info: BattlePassPersonalJSON;
}

export class AcquireMissionReward extends ApiRequest<PassReply> {
  constructor(missionCode: string) {
    super('post', '/api/v2/member/mission/acquire-single-reward', true);
    this.addData({ vt_mission_code: missionCode });
  }
}

export class QueryBattlePassBasic extends ApiRequest<{ season_pass: SeasonPassJSON }> {
  constructor() {
    super('get', '/api/v2/member/pass/basic-info', true);
  }
}

export class QueryBattlePassPersonalInfo extends ApiRequest<PassReply> {
  constructor() {
    super('get', '/api/v2/member/pass/personal-info', true);
  }
}

export class AcquireBattlePassSingleReward extends ApiRequest<PassReply> {
  constructor(level: number) {
    super('post', '/api/v2/member/pass/acquire-single-reward', true);
    this.addData({ pass_item_id: level });
  }
}

interface LanguagePackReply {
  item_lang_packs: Record<string, { title?: string; description?: string } | undefined>;
}

/** Titles and descriptions of items, in the member's language. */
export class QueryLanguagePack extends ApiRequest<LanguagePackReply> {
  override readonly isWrite = false;

  constructor(itemCodes: readonly string[]) {
    super('post', '/api/v2/member/appearance-langpack', false, true);
    this.addData({ vt_item_code_list: itemCodes });
  }
}
