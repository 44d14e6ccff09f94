import { type ImageInfo, type ImageInfoJSON, imageFromJSON } from '../records/ImageInfo';

export interface GameTagJSON {
  tag_code: string;
  tag_value: string;
  sort_no: number;
  image?: ImageInfoJSON | null;
}

/** A rank or a position of a game. */
export class RankTag {
  readonly code!: string;
  readonly value!: string;
  readonly sortno!: number;
  readonly image!: ImageInfo | null;

  constructor(fields: Omit<RankTag, never>) {
    Object.assign(this, fields);
  }

  static fromJSON({ tag_code, tag_value, sort_no, image }: GameTagJSON): RankTag {
    return new RankTag({ code: tag_code, value: tag_value, sortno: sort_no, image: imageFromJSON(image) });
  }
}
