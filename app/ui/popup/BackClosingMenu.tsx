import * as React from 'react';
import { Menu, type MenuContext, withMenuContext } from 'react-native-popup-menu';
import { onHardwareBack } from '../../platform/backButton';

type MenuProps = React.ComponentProps<typeof Menu>;
type BackClosingMenuProps = MenuProps & { ctx: MenuContext; menuRef?: React.Ref<Menu> };

class ClosingMenu extends React.Component<BackClosingMenuProps> {
  private stopListening: (() => void) | null = null;

  componentWillUnmount() {
    this.stop();
  }

  private stop() {
    this.stopListening?.();
    this.stopListening = null;
  }

  private onBack = () => {
    const { isMenuOpen, closeMenu } = this.props.ctx.menuActions;
    if (!isMenuOpen()) return false;
    closeMenu();
    return true;
  };

  private onOpen = () => {
    this.stop();
    this.stopListening = onHardwareBack(this.onBack);
    this.props.onOpen?.();
  };

  private onClose = () => {
    this.stop();
    this.props.onClose?.();
  };

  render() {
    const { ctx: _ctx, menuRef, ...props } = this.props;
    return <Menu {...props} ref={menuRef} onOpen={this.onOpen} onClose={this.onClose} />;
  }
}

const InContext = withMenuContext(ClosingMenu);

/** A popup menu that the back button closes before anything else. */
export function BackClosingMenu({ ref, ...props }: MenuProps & { ref?: React.Ref<Menu> }) {
  return <InContext {...props} menuRef={ref} />;
}
