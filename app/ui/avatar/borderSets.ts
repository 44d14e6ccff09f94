/** The eight pictures of a card border. The bundler has to see each name in full. */
export type BorderSet = Record<BorderPiece, number>;
export type BorderPiece = 'Top' | 'Right' | 'Bottom' | 'Left' | 'LeftTop' | 'RightTop' | 'LeftBottom' | 'RightBottom';

/** How wide the sides are and how large the corners, as they are drawn. */
export const BORDER_WIDTH = 56;

/** Drawn by `scripts/pictures/frames.ts`. Members choose among them for the picture of their card that they share. */
export const BORDER_SETS: readonly BorderSet[] = [
  {
    Top: require('../../assets/cardBorder/card_border_0_top.png'),
    Right: require('../../assets/cardBorder/card_border_0_right.png'),
    Bottom: require('../../assets/cardBorder/card_border_0_bottom.png'),
    Left: require('../../assets/cardBorder/card_border_0_left.png'),
    LeftTop: require('../../assets/cardBorder/card_border_0_left_top.png'),
    RightTop: require('../../assets/cardBorder/card_border_0_right_top.png'),
    LeftBottom: require('../../assets/cardBorder/card_border_0_left_bottom.png'),
    RightBottom: require('../../assets/cardBorder/card_border_0_right_bottom.png'),
  },
  {
    Top: require('../../assets/cardBorder/card_border_1_top.png'),
    Right: require('../../assets/cardBorder/card_border_1_right.png'),
    Bottom: require('../../assets/cardBorder/card_border_1_bottom.png'),
    Left: require('../../assets/cardBorder/card_border_1_left.png'),
    LeftTop: require('../../assets/cardBorder/card_border_1_left_top.png'),
    RightTop: require('../../assets/cardBorder/card_border_1_right_top.png'),
    LeftBottom: require('../../assets/cardBorder/card_border_1_left_bottom.png'),
    RightBottom: require('../../assets/cardBorder/card_border_1_right_bottom.png'),
  },
  {
    Top: require('../../assets/cardBorder/card_border_2_top.png'),
    Right: require('../../assets/cardBorder/card_border_2_right.png'),
    Bottom: require('../../assets/cardBorder/card_border_2_bottom.png'),
    Left: require('../../assets/cardBorder/card_border_2_left.png'),
    LeftTop: require('../../assets/cardBorder/card_border_2_left_top.png'),
    RightTop: require('../../assets/cardBorder/card_border_2_right_top.png'),
    LeftBottom: require('../../assets/cardBorder/card_border_2_left_bottom.png'),
    RightBottom: require('../../assets/cardBorder/card_border_2_right_bottom.png'),
  },
  {
    Top: require('../../assets/cardBorder/card_border_3_top.png'),
    Right: require('../../assets/cardBorder/card_border_3_right.png'),
    Bottom: require('../../assets/cardBorder/card_border_3_bottom.png'),
    Left: require('../../assets/cardBorder/card_border_3_left.png'),
    LeftTop: require('../../assets/cardBorder/card_border_3_left_top.png'),
    RightTop: require('../../assets/cardBorder/card_border_3_right_top.png'),
    LeftBottom: require('../../assets/cardBorder/card_border_3_left_bottom.png'),
    RightBottom: require('../../assets/cardBorder/card_border_3_right_bottom.png'),
  },
  {
    Top: require('../../assets/cardBorder/card_border_4_top.png'),
    Right: require('../../assets/cardBorder/card_border_4_right.png'),
    Bottom: require('../../assets/cardBorder/card_border_4_bottom.png'),
    Left: require('../../assets/cardBorder/card_border_4_left.png'),
    LeftTop: require('../../assets/cardBorder/card_border_4_left_top.png'),
    RightTop: require('../../assets/cardBorder/card_border_4_right_top.png'),
    LeftBottom: require('../../assets/cardBorder/card_border_4_left_bottom.png'),
    RightBottom: require('../../assets/cardBorder/card_border_4_right_bottom.png'),
  },
  {
    Top: require('../../assets/cardBorder/card_border_5_top.png'),
    Right: require('../../assets/cardBorder/card_border_5_right.png'),
    Bottom: require('../../assets/cardBorder/card_border_5_bottom.png'),
    Left: require('../../assets/cardBorder/card_border_5_left.png'),
    LeftTop: require('../../assets/cardBorder/card_border_5_left_top.png'),
    RightTop: require('../../assets/cardBorder/card_border_5_right_top.png'),
    LeftBottom: require('../../assets/cardBorder/card_border_5_left_bottom.png'),
    RightBottom: require('../../assets/cardBorder/card_border_5_right_bottom.png'),
  },
];
