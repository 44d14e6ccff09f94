import Down from '@phosphor-icons/core/assets/bold/caret-down-bold.svg';
import { type StyleProp, StyleSheet, View, type ViewProps, type ViewStyle } from 'react-native';
import { MenuOption, MenuOptions, MenuTrigger, renderers } from 'react-native-popup-menu';
import { BackClosingMenu } from '../popup/BackClosingMenu';
import { menuOption, menuTrigger, renderMenu } from '../popup/menuParts';
import { Text } from '../Text';
import { color, lightColor, Theme, type } from '../theme';
import { OutlineButton } from './OutlineButton';
import { PrimaryButton } from './PrimaryButton';

/** The look of a button inside the trigger, which is the one that is touched, focused and read aloud. */
const Untouched = ({ style, children }: ViewProps) => <View style={style}>{children}</View>;

export type MenuButtonProps = {
  text: string;
  onPress?: () => void;
  /** Opens a menu with the one option `optionText`, and only that option calls `onPress`. */
  isMenu?: boolean;
  isBorderButton?: boolean;
  optionText?: string;
  height?: number;
  paddingHorizontal?: number;
  marginHorizontal?: number;
  buttonStyle?: StyleProp<ViewStyle>;
  theme?: Theme;
};

/** A button that acts at once, or asks first through a small menu: follow, and followed with "Unfollow" behind it. */
export function MenuButton({
  text,
  onPress,
  isMenu = false,
  isBorderButton = false,
  optionText,
  height = 36,
  paddingHorizontal = 10,
  marginHorizontal = 5,
  buttonStyle,
  theme = Theme.Dark,
}: MenuButtonProps) {
  const Button = isBorderButton ? OutlineButton : PrimaryButton;
  if (!isMenu) {
    return (
      <Button
        text={text}
        onClick={onPress}
        fontStyle={styles.text}
        style={[styles.fixed, { height, paddingHorizontal, marginHorizontal }, buttonStyle]}
      />
    );
  }
  const ink = theme === Theme.Light ? lightColor.border : color.text;
  const outlined = isBorderButton && { borderColor: ink, boxShadow: 'none' };
  return (
    <BackClosingMenu
      renderer={renderers.Popover}
      rendererProps={{ placement: 'bottom', anchorStyle: styles.noAnchor }}
      style={{ height, marginHorizontal }}
    >
      <MenuTrigger customStyles={menuTrigger({ activeOpacity: 0.5, drawnHeight: height })} accessibilityLabel={text}>
        <Button
          touchableOpacity={Untouched}
          text={text}
          fontStyle={isBorderButton ? { color: ink } : styles.text}
          suffixIcon={isBorderButton ? Down : undefined}
          style={[{ height, paddingHorizontal }, outlined, buttonStyle]}
        />
      </MenuTrigger>
      <MenuOptions renderOptionsContainer={renderMenu} customStyles={{ optionsContainer: styles.options }}>
        <MenuOption onSelect={onPress} customStyles={menuOption} style={[styles.option, { height }]}>
          <Text numberOfLines={1} style={styles.optionText}>
            {optionText}
          </Text>
        </MenuOption>
      </MenuOptions>
    </BackClosingMenu>
  );
}
MenuButton.Theme = Theme;

const styles = StyleSheet.create({
  fixed: { flexGrow: 0 },
  text: { color: color.text },
  noAnchor: { opacity: 0 },
  options: { width: 'auto', borderRadius: 8, backgroundColor: lightColor.card },
  option: { justifyContent: 'center', paddingHorizontal: 16, paddingVertical: 0 },
  optionText: { ...type.body, color: lightColor.text },
});
