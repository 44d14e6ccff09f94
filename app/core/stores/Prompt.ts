import type { TextStyle } from 'react-native';

/** One of the app-wide prompts that wait in `GlobalStore.prompts`. The first one is shown. */
export interface Prompt {
  title?: string | null;
  message?: string | null;
  messageAlignStyle?: TextStyle['textAlign'] | null;
  /** Listed under the message, each on a line of its own. */
  hashTags?: readonly string[] | null;
  confirmText?: string | null;
  cancelText?: string | null;
  onConfirm?: (() => void) | null;
  /** Without it the prompt offers no cancel. */
  onCancel?: (() => void) | null;
  /** A tap beside the card. Without it such taps do nothing. */
  onMaskClick?: (() => void) | null;
  showSuccess?: boolean;
  showWarn?: boolean;
  /** Swaps the two buttons. */
  isCancelPrimary?: boolean;
  linkDesc?: string | null;
  onLinkPress?: (() => void) | null;
  /** Swallows the hardware back key for as long as the prompt waits for its answer. */
  blocksBackKey?: boolean;
}
