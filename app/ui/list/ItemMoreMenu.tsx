import More from '@phosphor-icons/core/assets/bold/dots-three-vertical-bold.svg';
import { I18n } from '../../core/texts/I18n';
import { BackClosingMenu, type MenuEntry } from '../popup/BackClosingMenu';
import { color } from '../theme';

export type ItemMoreMenuOption = MenuEntry;

/** The menu at the end of a row. Without an entry there is nothing to open. */
export function ItemMoreMenu({ options }: { options: readonly ItemMoreMenuOption[] }) {
  const isEmpty = options.length === 0;
  return (
    <BackClosingMenu
      options={options}
      disabled={isEmpty}
      accessibilityLabel={I18n.t('btn_more')}
      drawnWidth={24}
      drawnHeight={24}
      style={isEmpty && EMPTY}
    >
      <More width={24} height={24} fill={color.text} />
    </BackClosingMenu>
  );
}

const EMPTY = { opacity: 0.3 };
