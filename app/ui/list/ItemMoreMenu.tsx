import More from '@phosphor-icons/core/assets/bold/dots-three-vertical-bold.svg';
import { I18n } from '../../core/texts/I18n';
import { BackClosingMenu, type MenuEntry } from '../popup/BackClosingMenu';
import { color } from '../theme';

export type ItemMoreMenuOption = MenuEntry;

/** The menu at the end of a row. */
export function ItemMoreMenu({ options }: { options: readonly ItemMoreMenuOption[] }) {
  return (
    <BackClosingMenu options={options} accessibilityLabel={I18n.t('btn_more')} drawnWidth={24} drawnHeight={24}>
      <More width={24} height={24} fill={color.text} />
    </BackClosingMenu>
  );
}
