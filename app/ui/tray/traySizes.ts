export const TRAY_COLOR = 'rgba(28, 28, 30, 1)';
export const ROW_HEIGHT = 44;
export const HEADER_HEIGHT = 90;
/** Room kept under the last row. */
export const FOOT = 50;
/** Trays with more rows rest at a part of the window and scroll. */
const ROWS_IN_FULL = 6;
/** How far below the top of the window a tray that was dragged up rests. */
const HIGHEST = 120;

export interface TraySize {
  /** Heights at which the tray rests when it is open, lowest first; closed comes before them all. */
  snapPoints: number[];
  /** Room under the rows, so that the last one can be scrolled clear. */
  inset: number;
}

/** `middle` is how far below the top of the window a tray with many rows opens. */
export function traySize(windowHeight: number, rows: number, rowHeight: number, middle: number, raised = 0): TraySize {
  if (rows > ROWS_IN_FULL) return { snapPoints: [windowHeight - middle, windowHeight - HIGHEST], inset: FOOT };
  const height = HEADER_HEIGHT + rowHeight * rows + FOOT + raised;
  // On a phone held sideways even six rows are higher than the window.
  return { snapPoints: [Math.min(height, windowHeight - raised)], inset: 0 };
}
