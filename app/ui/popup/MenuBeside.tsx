import * as React from 'react';
import { renderers } from 'react-native-popup-menu';

type Box = { x: number; y: number; width: number; height: number };
type RendererProps = { layouts: { triggerLayout: Box } };
type Closing = { close(): Promise<void> };

// react-native-popup-menu 0.19 has no types for its renderers.
const ContextMenu = renderers.ContextMenu as unknown as React.ComponentClass<RendererProps> & (new () => Closing);

/** Between trigger and menu. */
const GAP = 10;

/**
 * For a menu's `renderer`: opens under its trigger, or over it near the lower end of the screen. The package's own menu
 * lies on the trigger, where a double tap would choose the first entry.
 */
export class MenuBeside extends React.Component<RendererProps> {
  private readonly menu = React.createRef<React.Component<RendererProps> & Closing>();

  close = () => this.menu.current?.close();

  render() {
    const { layouts, ...props } = this.props;
    const { y, height, ...trigger } = layouts.triggerLayout;
    // The menu begins at the top of the trigger or ends at its bottom, so these two change places.
    const triggerLayout = { ...trigger, y: y + height + GAP, height: -height - 2 * GAP };
    return <ContextMenu ref={this.menu} {...props} layouts={{ ...layouts, triggerLayout }} />;
  }
}
