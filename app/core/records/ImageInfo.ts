type ImageInfoFields = Omit<ImageInfo, 'serialize'>;

export interface ImageInfoJSON {
  image_id?: number;
  uri: string;
  md5?: string | null;
  title?: string | null;
  is_default?: boolean;
}

/** A picture on the image server. `AppManager.getAbsoluteURL` makes its address. Never changed: a new picture is a new record. */
export class ImageInfo {
  readonly ID?: number;
  /** Path below the image server's address. */
  readonly uri: string;
  readonly md5?: string | null;
  readonly title?: string | null;
  readonly isDefault?: boolean;

  constructor({ ID, uri, md5, title, isDefault }: ImageInfoFields) {
    this.ID = ID;
    this.uri = uri;
    this.md5 = md5;
    this.title = title;
    this.isDefault = isDefault;
  }

  serialize(): ImageInfoFields {
    const { ID, uri, md5, title, isDefault } = this;
    return { ID, uri, md5, title, isDefault };
  }

  static deserialize(stored: ImageInfoFields): ImageInfo {
    return new ImageInfo(stored);
  }

  static fromJSON(json: ImageInfoJSON): ImageInfo {
    const { image_id: ID, uri, md5, title, is_default: isDefault } = json;
    return new ImageInfo({ ID, uri, md5, title, isDefault });
  }
}

/** The stored form of a picture that may be missing. */
export const serializeImage = (image: ImageInfo | null) => image?.serialize() ?? null;
export const deserializeImage = (stored: ImageInfoFields | null | undefined) =>
  stored ? ImageInfo.deserialize(stored) : null;
export const imageFromJSON = (json: ImageInfoJSON | null | undefined) => (json ? ImageInfo.fromJSON(json) : null);
