import Down from '@phosphor-icons/core/assets/bold/caret-down-bold.svg';
import { type StyleProp, StyleSheet, View, type ViewProps, type ViewStyle } from 'react-native';
import { BackClosingMenu } from '../popup/BackClosingMenu';
import { Text } from '../Text';
import { color, lightColor, Theme, type } from '../theme';
import { OutlineButton } from './OutlineButton';
import { PrimaryButton } from './PrimaryButton';
import { Touchable } from './Touchable';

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
      accessibilityLabel={text}
      activeOpacity={0.5}
      drawnHeight={height}
      style={{ height, marginHorizontal }}
      menuStyle={styles.menu}
      renderMenu={(close) => (
        <Touchable
          accessibilityRole="menuitem"
          drawnHeight={height}
          onPress={() => {
            close();
            onPress?.();
          }}
          style={[styles.option, { height }]}
        >
          <Text numberOfLines={1} style={styles.optionText}>
            {optionText}
          </Text>
        </Touchable>
      )}
    >
      <Button
        touchableOpacity={Untouched}
        text={text}
        fontStyle={isBorderButton ? { color: ink } : styles.text}
        suffixIcon={isBorderButton ? Down : undefined}
        style={[{ height, paddingHorizontal }, outlined, buttonStyle]}
      />
    </BackClosingMenu>
  );
}
MenuButton.Theme = Theme;

const styles = StyleSheet.create({
  fixed: { flexGrow: 0 },
  text: { color: color.text },
  menu: { minWidth: 0, paddingVertical: 0, borderRadius: 8, backgroundColor: lightColor.card },
  option: { justifyContent: 'center', paddingHorizontal: 16 },
  optionText: { ...type.body, color: lightColor.text },
});
