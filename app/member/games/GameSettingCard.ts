import { type ImageInfo, type ImageInfoJSON, imageFromJSON } from '../../core/records/ImageInfo';

type Value = string | number | null;

interface MainInfoJSON {
  season?: Value;
  rank?: Value;
  mode?: Value;
  map?: Value;
}

interface FocusDataJSON {
  match_num?: Value;
  key_stat1?: Value;
  key_stat2?: Value;
  key_stat3?: Value;
}

interface GameStatsJSON {
  main_info: MainInfoJSON;
  focus_data: FocusDataJSON;
}

interface PlayerStatsJSON {
  member_id?: number;
  game_code?: string;
  in_game_id?: string;
  game_server_code?: string | null;
  platform_code?: string | null;
  is_verified?: boolean;
  is_auto_import?: boolean;
  supporting_image?: ImageInfoJSON | null;
}

export interface GameSettingCardJSON {
  last_update?: string | null;
  player_stat_card: PlayerStatsJSON & { game_stats: GameStatsJSON };
}

class MainInfo {
  readonly season?: Value;
  readonly rank?: Value;
  readonly mode?: Value;
  readonly map?: Value;

  constructor(fields: MainInfo) {
    Object.assign(this, fields);
  }

  static fromJSON({ season, rank, mode, map }: MainInfoJSON): MainInfo {
    return new MainInfo({ season, rank, mode, map });
  }
}

class FocusData {
  readonly matchNum?: Value;
  readonly keyStat1?: Value;
  readonly keyStat2?: Value;
  readonly keyStat3?: Value;

  constructor(fields: FocusData) {
    Object.assign(this, fields);
  }

  static fromJSON(json: FocusDataJSON): FocusData {
    return new FocusData({
      matchNum: json.match_num,
      keyStat1: json.key_stat1,
      keyStat2: json.key_stat2,
      keyStat3: json.key_stat3,
    });
  }
}

class GameStats {
  static readonly MainInfo = MainInfo;
  static readonly FocusData = FocusData;

  readonly mainInfo!: MainInfo;
  readonly focusData!: FocusData;

  constructor(fields: GameStats) {
    Object.assign(this, fields);
  }

  static fromJSON({ main_info, focus_data }: GameStatsJSON): GameStats {
    return new GameStats({ mainInfo: MainInfo.fromJSON(main_info), focusData: FocusData.fromJSON(focus_data) });
  }
}

class PlayerStats {
  readonly memberId?: number;
  readonly gameCode?: string;
  readonly inGameId?: string;
  readonly gameServerCode?: string | null;
  readonly platformCode?: string | null;
  readonly isVerified?: boolean;
  readonly isAutoImport?: boolean;
  /** The picture that proves results entered by hand. */
  readonly supportingImage!: ImageInfo | null;

  constructor(fields: PlayerStats) {
    Object.assign(this, fields);
  }

  static fromJSON(json: PlayerStatsJSON): PlayerStats {
    return new PlayerStats({
      memberId: json.member_id,
      gameCode: json.game_code,
      inGameId: json.in_game_id,
      gameServerCode: json.game_server_code,
      platformCode: json.platform_code,
      isVerified: json.is_verified,
      isAutoImport: json.is_auto_import,
      supportingImage: imageFromJSON(json.supporting_image),
    });
  }
}

/** What a member entered by hand about one of their games. */
export class GameSettingCard {
  static readonly PlayerStats = PlayerStats;
  static readonly GameStats = GameStats;

  /** Set once the member has entered something. */
  readonly lastUpdate?: string | null;
  readonly playerStats!: PlayerStats;
  readonly gameStats!: GameStats;

  constructor(fields: GameSettingCard) {
    Object.assign(this, fields);
  }

  static fromJSON({ last_update, player_stat_card }: GameSettingCardJSON): GameSettingCard {
    return new GameSettingCard({
      lastUpdate: last_update,
      playerStats: PlayerStats.fromJSON(player_stat_card),
      gameStats: GameStats.fromJSON(player_stat_card.game_stats),
    });
  }
}
