import type * as React from 'react';
import { Animated, type StyleProp, StyleSheet, type ViewStyle } from 'react-native';
import { LitEdge } from '../surface/Light';
import { color } from '../theme';
import { NavBar, NAV_BAR_HEIGHT as TOP_NAV_BAR_HEIGHT, type TranslateY } from './NavBar';
import { TAB_STRIP_HEIGHT as TAB_BAR_HEIGHT, TabStrip, type TabStripProps } from './TabStrip';

export { TAB_BAR_HEIGHT, TOP_NAV_BAR_HEIGHT };
/** What pages keep free for the whole header. */
export const NAV_BAR_HEIGHT = TOP_NAV_BAR_HEIGHT + TAB_BAR_HEIGHT;

/** Where the header puts its children: between bar and tabs, or under the tabs. */
export const POSITION = { CENTER: 'center', BOTTOM: 'bottom' } as const;

export type TopTabHeaderProps = Pick<TabStripProps, 'tabs' | 'active' | 'onTabClick'> & {
  title?: string | null;
  onBackClick?: (() => void) | null;
  translateY?: TranslateY;
  style?: StyleProp<ViewStyle>;
  childPosition?: (typeof POSITION)[keyof typeof POSITION];
  children?: React.ReactNode;
};

/** A page's bar with a strip of titles under it that scrolls sideways. */
export function TopTabHeader({
  title,
  onBackClick,
  translateY = 0,
  style,
  childPosition = POSITION.CENTER,
  children,
  ...tabs
}: TopTabHeaderProps) {
  return (
    <Animated.View style={[styles.header, style, { transform: [{ translateY }] }]}>
      <NavBar title={title} onBackClick={onBackClick} style={styles.bar} />
      {childPosition === POSITION.CENTER && children}
      <TabStrip {...tabs} underLine={4} />
      {childPosition === POSITION.BOTTOM && children}
      <LitEdge at="bottom" />
    </Animated.View>
  );
}

const styles = StyleSheet.create({
  header: { position: 'absolute', top: 0, left: 0, width: '100%', overflow: 'hidden', backgroundColor: color.bar },
  bar: { backgroundColor: 'transparent' },
});
