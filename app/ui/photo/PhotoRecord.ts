/** A picture of a post, a comment or a card, as the viewer needs it. */
export interface PhotoRecord {
  /** Tells the pictures of one list apart. */
  id?: string | number;
  /** The picture as the list shows it. */
  coverUrl?: string | null;
  /** The full picture. */
  imageUrl?: string | null;
}
