export interface TraitJSON {
  text: string;
  is_like?: boolean;
  like_count?: number;
}

/** A word that a member wrote on the own card and others can like. */
export class Trait {
  /** Whether the signed-in member likes it. */
  readonly isLiked?: boolean;
  readonly likeCount?: number;
  /** Also names the trait when it is liked. */
  readonly text!: string;

  constructor(fields: Trait) {
    Object.assign(this, fields);
  }

  static fromJSON({ text, is_like, like_count }: TraitJSON): Trait {
    return new Trait({ isLiked: is_like, likeCount: like_count, text });
  }
}
