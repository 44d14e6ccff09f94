import { type ImageInfo, type ImageInfoJSON, imageFromJSON } from '../core/records/ImageInfo';
import { type BracketJSON, Tournament, type TournamentJSON } from './Tournament';

type Id = string | number;

interface GameApiSettingJSON {
  game_map?: string | null;
  game_mode?: string | null;
  game_server_code?: string | null;
}

interface ContactJSON {
  t8t_contact_id?: Id;
  contact_type?: string | null;
  contact_value?: string | null;
  is_delete?: boolean;
}

interface PrizeJSON {
  t8t_prize_id?: Id;
  title?: string | null;
  name?: string | null;
  description?: string | null;
  link?: string | null;
  is_delete?: boolean;
  image_index?: number | null;
  prize_image?: ImageInfoJSON | null;
}

interface RequestTitleJSON {
  t8t_request_title_id: Id;
  is_delete?: boolean;
  title_name: string;
  type: string;
}

/** A video of the tournament, as the server sends it. */
export interface MediaJSON {
  t8t_media_id?: Id;
  video_uri: string;
  platform_code: string;
  is_delete?: boolean;
}

export interface StageJSON {
  brackets?: readonly Pick<BracketJSON, 't8t_bracket_id' | 'name' | 'bracket_type'>[] | null;
}

export interface TournamentDetailJSON extends TournamentJSON {
  /** A record as JSON text. */
  game_api_setting?: string | null;
  description?: string | null;
  rule?: string | null;
  starter_count?: number | null;
  bench_count?: number | null;
  is_need_in_game_id_verified?: boolean;
  is_published?: boolean;
  is_agree_required_data?: boolean;
  is_pinned_t8t?: boolean;
  is_pinned_club?: boolean;
  is_create_finished?: boolean;
  create_step?: number | string | null;
  banner_link?: string | null;
  is_join_code?: boolean;
  checkin_list_count?: number;
  checked_in_count?: number;
  contacts?: readonly ContactJSON[] | null;
  prizes?: readonly PrizeJSON[] | null;
  request_titles?: readonly RequestTitleJSON[] | null;
  medias?: readonly MediaJSON[] | null;
  stages?: readonly StageJSON[] | null;
}

class GameApiSetting {
  readonly gameMap?: string | null;
  readonly gameMode?: string | null;
  readonly gameServerCode?: string | null;

  constructor(fields: GameApiSetting) {
    Object.assign(this, fields);
  }

  static fromJSON(json: GameApiSettingJSON): GameApiSetting {
    return new GameApiSetting({
      gameMap: json.game_map,
      gameMode: json.game_mode,
      gameServerCode: json.game_server_code,
    });
  }
}

/** A way to reach whoever holds the tournament. */
class Contact {
  readonly id?: Id;
  readonly type?: string | null;
  readonly value?: string | null;
  readonly isDeleted?: boolean;

  constructor(fields: Contact) {
    Object.assign(this, fields);
  }

  static fromJSON(json: ContactJSON): Contact {
    return new Contact({
      id: json.t8t_contact_id,
      type: json.contact_type,
      value: json.contact_value,
      isDeleted: json.is_delete,
    });
  }
}

class Prize {
  readonly id?: Id;
  readonly title?: string | null;
  readonly name?: string | null;
  readonly description?: string | null;
  readonly link?: string | null;
  readonly isDeleted?: boolean;
  readonly imageIndex?: number | null;
  readonly image!: ImageInfo | null;

  constructor(fields: Prize) {
    Object.assign(this, fields);
  }

  static fromJSON(json: PrizeJSON): Prize {
    const { title, name, description, link } = json;
    return new Prize({
      id: json.t8t_prize_id,
      title,
      name,
      description,
      link,
      isDeleted: json.is_delete,
      imageIndex: json.image_index,
      image: imageFromJSON(json.prize_image),
    });
  }
}

/** Something that everybody who takes part has to answer at registration. */
export class RequestTitle {
  readonly id!: Id;
  readonly isDelete?: boolean;
  readonly name!: string;
  /** "picture" asks for one, anything else for a text. */
  readonly type!: string;

  constructor(fields: RequestTitle) {
    Object.assign(this, fields);
  }

  static fromJSON(json: RequestTitleJSON): RequestTitle {
    return new RequestTitle({
      id: json.t8t_request_title_id,
      isDelete: json.is_delete,
      name: json.title_name,
      type: json.type,
    });
  }
}

/** All that is known of one tournament. */
export class TournamentDetail extends Tournament {
  static readonly GameApiSetting = GameApiSetting;
  static readonly Contact = Contact;
  static readonly Prize = Prize;
  static readonly RequestTitle = RequestTitle;

  readonly gameApiSetting!: GameApiSetting | null;
  readonly description?: string | null;
  readonly rule?: string | null;
  /** So many starters a team has to enter, and so many more it may. */
  readonly starterCount?: number | null;
  readonly benchCount?: number | null;
  readonly isNeedInGameDdVerified?: boolean;
  readonly isPublished?: boolean;
  readonly isAgreeRequiredData?: boolean;
  readonly isPinnedT8t?: boolean;
  readonly isPinnedClub?: boolean;
  readonly isCreateFinished?: boolean;
  readonly createStep?: number | string | null;
  readonly bannerLink?: string | null;
  readonly isJoinCode?: boolean;
  readonly checkinListCount?: number;
  readonly checkedInCount?: number;
  readonly contacts!: readonly Contact[];
  readonly prizes!: readonly Prize[];
  readonly requestTitles!: readonly RequestTitle[];
  readonly medias?: readonly MediaJSON[] | null;
  readonly stages?: readonly StageJSON[] | null;

  constructor(fields: Omit<TournamentDetail, never>) {
    super(fields);
    Object.assign(this, fields);
  }

  static override fromJSON(json: TournamentDetailJSON): TournamentDetail {
    const setting = json.game_api_setting;
    return new TournamentDetail({
      ...Tournament.fromJSON(json),
      gameApiSetting: setting ? GameApiSetting.fromJSON(JSON.parse(setting)) : null,
      description: json.description,
      rule: json.rule,
      starterCount: json.starter_count,
      benchCount: json.bench_count,
      isNeedInGameDdVerified: json.is_need_in_game_id_verified,
      isPublished: json.is_published,
      isAgreeRequiredData: json.is_agree_required_data,
      isPinnedT8t: json.is_pinned_t8t,
      isPinnedClub: json.is_pinned_club,
      isCreateFinished: json.is_create_finished,
      createStep: json.create_step,
      bannerLink: json.banner_link,
      isJoinCode: json.is_join_code,
      checkinListCount: json.checkin_list_count,
      checkedInCount: json.checked_in_count,
      contacts: json.contacts?.map(Contact.fromJSON) ?? [],
      prizes: json.prizes?.map(Prize.fromJSON) ?? [],
      requestTitles: json.request_titles?.map(RequestTitle.fromJSON) ?? [],
      medias: json.medias,
      stages: json.stages,
    });
  }
}
