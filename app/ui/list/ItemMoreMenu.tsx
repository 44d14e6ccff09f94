import More from '@phosphor-icons/core/assets/bold/dots-three-vertical-bold.svg';
import { StyleSheet } from 'react-native';
import { MenuOption, MenuOptions, MenuTrigger } from 'react-native-popup-menu';
import { I18n } from '../../core/texts/I18n';
import { BackClosingMenu } from '../popup/BackClosingMenu';
import { MenuBeside } from '../popup/MenuBeside';
import { menuOption, menuTrigger, renderMenu } from '../popup/menuParts';
import { Text } from '../Text';
import { color, type } from '../theme';

export type ItemMoreMenuOption = { ID: string | number; name: string; onClick?: () => void };

const trigger = menuTrigger({ drawnWidth: 24, drawnHeight: 24 });

/** The menu at the end of a row. */
export function ItemMoreMenu({ options }: { options: readonly ItemMoreMenuOption[] }) {
  return (
    <BackClosingMenu renderer={MenuBeside}>
      <MenuTrigger customStyles={trigger} accessibilityLabel={I18n.t('btn_more')}>
        <More width={24} height={24} fill={color.text} />
      </MenuTrigger>
      <MenuOptions renderOptionsContainer={renderMenu} customStyles={{ optionsContainer: styles.options }}>
        {options.map(({ ID, name, onClick }) => (
          <MenuOption
            key={ID}
            // What a choice answers would keep the menu open, were it false.
            onSelect={() => {
              onClick?.();
            }}
            customStyles={menuOption}
            style={styles.option}
          >
            <Text numberOfLines={1} style={styles.text}>
              {name}
            </Text>
          </MenuOption>
        ))}
      </MenuOptions>
    </BackClosingMenu>
  );
}

const styles = StyleSheet.create({
  options: { width: 'auto', minWidth: 150, borderRadius: 10, paddingVertical: 4, backgroundColor: color.menu },
  option: { minHeight: 44, justifyContent: 'center', paddingHorizontal: 16, paddingVertical: 0 },
  text: type.body,
});
