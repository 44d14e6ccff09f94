import type { StyleProp, ViewStyle } from 'react-native';

/** What a wall shows: a post, or something between posts. `type` names the card of what stands between posts. */
export interface WallRow {
  id: number | string;
  type: string;
  /** Of a post. */
  storyId?: number;
  author?: { id: number | string };
  _createdId?: number;
}

/** What every card of a wall takes. */
export interface WallCardProps<Row = WallRow> {
  viewModel: Row;
  /** Posts: with their author, time and menu on top. */
  useHeader?: boolean;
  /** Posts: with the number of comments. */
  useComment?: boolean;
  /** Wins over the frame's own style. */
  cardStyle?: StyleProp<ViewStyle>;
}
