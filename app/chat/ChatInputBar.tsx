import { InputBar } from './inputBar/InputBar';
import { withImagePreview } from './inputBar/withImagePreview';
import { withStickerPanel } from './withStickerPanel';

export { ACTION, type ChatInputAction } from './ChatInputActions';

/**
 * Where comments and messages are written: from top to bottom the attached picture, the bar, and the stickers while they
 * are open. It holds no text: its page does, and sends it.
 */
export const ChatInputBar = withImagePreview(withStickerPanel(InputBar));
