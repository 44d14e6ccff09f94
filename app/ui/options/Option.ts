import type { PictureSource } from '../Picture';

/** One thing to choose. `ID` is compared exactly: the number 1 and the text "1" are two options. */
export interface Option {
  ID: string | number;
  name: string;
  icon?: PictureSource | null;
  /** A second text at the right. */
  remark?: string | null;
}
