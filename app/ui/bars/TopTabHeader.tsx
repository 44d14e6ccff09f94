import * as React from 'react';
import {
  Animated,
  type LayoutChangeEvent,
  type LayoutRectangle,
  ScrollView,
  type StyleProp,
  StyleSheet,
  type ViewStyle,
} from 'react-native';
import { AccentSurface } from '../AccentSurface';
import { Touchable } from '../buttons/Touchable';
import { Text } from '../Text';
import { color, type } from '../theme';
import { NavBar, NAV_BAR_HEIGHT as TOP_NAV_BAR_HEIGHT, type TranslateY } from './NavBar';

export { TOP_NAV_BAR_HEIGHT };
export const TAB_BAR_HEIGHT = 44;
/** What pages keep free for the whole header. */
export const NAV_BAR_HEIGHT = TOP_NAV_BAR_HEIGHT + TAB_BAR_HEIGHT;

/** Where the header puts its children: between bar and tabs, or under the tabs. */
export const POSITION = { CENTER: 'center', BOTTOM: 'bottom' } as const;

export type TopTabHeaderProps = {
  title?: string | null;
  onBackClick?: (() => void) | null;
  tabs?: readonly { id: string; title: string }[] | null;
  active?: string | null;
  onTabClick?: (id: string) => void;
  translateY?: TranslateY;
  style?: StyleProp<ViewStyle>;
  childPosition?: (typeof POSITION)[keyof typeof POSITION];
  children?: React.ReactNode;
};

/** A page's bar with a strip of titles under it that scrolls sideways. */
export class TopTabHeader extends React.Component<TopTabHeaderProps> {
  private readonly strip = React.createRef<ScrollView>();
  private readonly layouts = new Map<number, LayoutRectangle>();
  private stripWidth = 0;
  private tapped: string | null = null;
  private isOpenTabShown = false;

  componentDidUpdate({ active }: TopTabHeaderProps) {
    if (active === this.props.active) return;
    // The page may also have been swiped to its next tab.
    if (this.props.active !== this.tapped) this.centre(this.indexOf(this.props.active));
    this.tapped = null;
  }

  private indexOf = (id?: string | null) => this.props.tabs?.findIndex((tab) => tab.id === id) ?? -1;

  private centre(index: number, animated = true) {
    const tab = this.layouts.get(index);
    if (!tab || this.stripWidth === 0) return false;
    this.strip.current?.scrollTo({ x: tab.x - this.stripWidth / 2 + tab.width / 2, animated });
    return true;
  }

  /** A page can open at one of its last tabs, which lies beyond the edge. */
  private showOpenTab() {
    if (!this.isOpenTabShown) this.isOpenTabShown = this.centre(this.indexOf(this.props.active), false);
  }

  private onTabPress = (id: string, index: number) => {
    this.tapped = id;
    this.centre(index);
    this.props.onTabClick?.(id);
  };

  render() {
    const { title, onBackClick, tabs, active, translateY = 0, style, children } = this.props;
    const { childPosition = POSITION.CENTER } = this.props;
    return (
      <Animated.View style={[styles.header, style, { transform: [{ translateY }] }]}>
        <NavBar title={title} onBackClick={onBackClick} style={styles.bar} />
        {childPosition === POSITION.CENTER && children}
        <ScrollView
          ref={this.strip}
          horizontal
          directionalLockEnabled
          bounces={false}
          overScrollMode="never"
          showsHorizontalScrollIndicator={false}
          showsVerticalScrollIndicator={false}
          keyboardShouldPersistTaps="handled"
          role="tablist"
          style={styles.strip}
          contentContainerStyle={styles.tabs}
          onContentSizeChange={() => this.showOpenTab()}
          onLayout={(event: LayoutChangeEvent) => {
            this.stripWidth = event.nativeEvent.layout.width;
            this.showOpenTab();
          }}
        >
          {tabs?.map((tab, index) => (
            <Touchable
              key={tab.id}
              accessibilityRole="tab"
              accessibilityState={{ selected: tab.id === active }}
              onPress={() => this.onTabPress(tab.id, index)}
              onLayout={(event) => this.layouts.set(index, event.nativeEvent.layout)}
              style={styles.tab}
            >
              <Text numberOfLines={1} style={[styles.title, tab.id === active && styles.activeTitle]}>
                {tab.title}
              </Text>
              {tab.id === active && <AccentSurface style={styles.highlight} />}
            </Touchable>
          ))}
        </ScrollView>
        {childPosition === POSITION.BOTTOM && children}
      </Animated.View>
    );
  }
}

const styles = StyleSheet.create({
  header: { position: 'absolute', top: 0, left: 0, width: '100%', overflow: 'hidden', backgroundColor: color.bar },
  bar: { backgroundColor: 'transparent' },
  strip: { height: TAB_BAR_HEIGHT, flexGrow: 0 },
  // Few tabs share the width of a phone; many scroll.
  tabs: { flexGrow: 1, justifyContent: 'space-around', paddingHorizontal: 6 },
  // Drawn 40 high; the rest is room for the finger.
  tab: { height: TAB_BAR_HEIGHT, minWidth: 44, paddingHorizontal: 12, paddingBottom: 4, justifyContent: 'center' },
  title: { ...type.body, fontWeight: '600', color: color.textSecondary },
  activeTitle: { color: color.text },
  highlight: { position: 'absolute', left: 0, right: 0, bottom: 4, height: 3, borderRadius: 2 },
});
