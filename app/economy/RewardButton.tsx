import type { StyleProp, ViewStyle } from 'react-native';
import { OutlineButton } from '../ui/buttons/OutlineButton';
import { PrimaryButton } from '../ui/buttons/PrimaryButton';
import type { PictureSource } from '../ui/Picture';

/** What can be done about a reward, as its view model says it. */
export interface RewardAction {
  /** null: the icon alone. */
  text: string | null;
  icon?: PictureSource;
  /** What the icon alone means. */
  label?: string;
  disabled?: boolean;
  /** An outlined button instead of a filled one. */
  isBorder?: boolean;
  onClick?: () => void;
}

export function RewardButton({ button, style }: { button: RewardAction; style?: StyleProp<ViewStyle> }) {
  const { isBorder, label, ...props } = button;
  const Button = isBorder ? OutlineButton : PrimaryButton;
  return <Button {...props} accessibilityLabel={label} style={style} />;
}
