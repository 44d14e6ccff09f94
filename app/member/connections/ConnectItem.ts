import { type ImageInfo, type ImageInfoJSON, imageFromJSON } from '../../core/records/ImageInfo';

export interface ConnectItemJSON {
  id: number;
  logo_image?: ImageInfoJSON | null;
  name: string;
  type: string;
  url_key: string;
  is_enabled?: boolean;
}

/** A team or club to which a member can invite others. */
export class ConnectItem {
  readonly id!: number;
  readonly avatar!: ImageInfo | null;
  readonly name!: string;
  /** "team" or "club". */
  readonly type!: string;
  readonly urlKey!: string;
  readonly isEnabled?: boolean;

  constructor(fields: ConnectItem) {
    Object.assign(this, fields);
  }

  static fromJSON(json: ConnectItemJSON): ConnectItem {
    return new ConnectItem({
      id: json.id,
      avatar: imageFromJSON(json.logo_image),
      name: json.name,
      type: json.type,
      urlKey: json.url_key,
      isEnabled: json.is_enabled,
    });
  }
}
