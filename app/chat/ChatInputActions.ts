import Photo from '@phosphor-icons/core/assets/regular/image.svg';
import Keyboard from '@phosphor-icons/core/assets/regular/keyboard.svg';
import File from '@phosphor-icons/core/assets/regular/paperclip.svg';
import Sticker from '@phosphor-icons/core/assets/regular/sticker.svg';
import Translate from '@phosphor-icons/core/assets/regular/translate.svg';

/** What can be done from the input bar, besides writing. */
export const ACTION = { File: 'file', Image: 'image', Sticker: 'sticker', Orvane: 'orvane' } as const;
export type ChatInputAction = (typeof ACTION)[keyof typeof ACTION];

export const ACTION_ICON = {
  [ACTION.File]: File,
  [ACTION.Image]: Photo,
  /** While the panel is open, the button leads back to the keyboard. */
  [ACTION.Sticker]: { active: Keyboard, inactive: Sticker },
  [ACTION.Orvane]: Translate,
};

export const ACTION_LABEL: Readonly<Record<ChatInputAction, string>> = {
  [ACTION.File]: 'form_upload_image',
  [ACTION.Image]: 'a11y_add_photo',
  [ACTION.Sticker]: 'a11y_stickers',
  [ACTION.Orvane]: 'a11y_translate',
};

export const ChatInputActions = { ACTION, ACTION_ICON };
