import { type ImageInfo, type ImageInfoJSON, imageFromJSON } from '../../core/records/ImageInfo';

interface ItemJSON {
  vt_item_id: number;
  vt_item_code: string;
  category?: string;
  type?: string;
  valid_start_at?: string | null;
  valid_end_at?: string | null;
  image?: ImageInfoJSON | null;
  icon?: ImageInfoJSON | null;
  is_countable?: boolean;
  is_dateless?: boolean;
  obtain_type?: string;
  created_at?: string;
  is_default?: boolean;
  is_valid?: boolean;
  is_acquireable?: boolean;
  is_currency?: boolean;
  is_verozuz?: boolean;
  is_experience?: boolean;
  is_consumable?: boolean;
  is_member_appearance?: boolean;
  is_border?: boolean;
  is_cover?: boolean;
  is_team_appearance?: boolean;
}

export interface PassRewardJSON {
  id: number;
  quantity?: number;
  sort_no?: number;
  is_premium?: boolean;
  item: ItemJSON;
}

/** The thing that a reward gives. */
class Item {
  readonly id!: number;
  /** Under it stand the item's title and description. */
  readonly code!: string;
  readonly category?: string;
  readonly type?: string;
  readonly validStartAt?: string | null;
  readonly validEndSt?: string | null;
  readonly image!: ImageInfo | null;
  readonly icon!: ImageInfo | null;
  readonly isCountable?: boolean;
  readonly isDateless?: boolean;
  readonly obtainType?: string;
  readonly createdAt?: string;
  readonly isDefault?: boolean;
  readonly isValid?: boolean;
  readonly isAcquireable?: boolean;
  readonly isCurrency?: boolean;
  readonly isVerozuz?: boolean;
  readonly isExperience?: boolean;
  readonly isConsumable?: boolean;
  readonly isMemberAppearance?: boolean;
  readonly isBorder?: boolean;
  readonly isCover?: boolean;
  readonly isTeamAppearance?: boolean;

  constructor(fields: Item) {
    Object.assign(this, fields);
  }

  static fromJSON(json: ItemJSON): Item {
    return new Item({
      id: json.vt_item_id,
      code: json.vt_item_code,
      category: json.category,
      type: json.type,
      validStartAt: json.valid_start_at,
      validEndSt: json.valid_end_at,
      image: imageFromJSON(json.image),
      icon: imageFromJSON(json.icon),
      isCountable: json.is_countable,
      isDateless: json.is_dateless,
      obtainType: json.obtain_type,
      createdAt: json.created_at,
      isDefault: json.is_default,
      isValid: json.is_valid,
      isAcquireable: json.is_acquireable,
      isCurrency: json.is_currency,
      isVerozuz: json.is_verozuz,
      isExperience: json.is_experience,
      isConsumable: json.is_consumable,
      isMemberAppearance: json.is_member_appearance,
      isBorder: json.is_border,
      isCover: json.is_cover,
      isTeamAppearance: json.is_team_appearance,
    });
  }
}

/** What a mission or a level of the battle pass gives. */
export class PassReward {
  static readonly Item = Item;

  readonly id!: number;
  readonly quantity?: number;
  readonly sortno?: number;
  readonly isPremium?: boolean;
  readonly item!: Item;

  constructor(fields: PassReward) {
    Object.assign(this, fields);
  }

  static fromJSON(json: PassRewardJSON): PassReward {
    return new PassReward({
      id: json.id,
      quantity: json.quantity,
      sortno: json.sort_no,
      isPremium: json.is_premium,
      item: Item.fromJSON(json.item),
    });
  }
}
