import { Animated, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { LitEdge } from '../surface/Light';
import { color } from '../theme';
import { CountTabButton } from './CountTabButton';
import { NavBar, NAV_BAR_HEIGHT as TOP_NAV_BAR_HEIGHT, type TranslateY } from './NavBar';

export { TOP_NAV_BAR_HEIGHT };
export const TAB_BAR_HEIGHT = 30;
/** The whole header: bar, strip, its frame and the room around it. */
export const NAV_BAR_HEIGHT = TOP_NAV_BAR_HEIGHT + TAB_BAR_HEIGHT + 1 + 9 + 2;

export type CountTab = { id: string; title: string; count?: number | null };

export type TabNavBarProps = {
  title?: string | null;
  onBackClick?: (() => void) | null;
  tabs?: readonly CountTab[] | null;
  active?: string | null;
  onTabClick?: (id: string) => void;
  translateY?: TranslateY;
  style?: StyleProp<ViewStyle>;
};

/** A page's bar with a framed strip of counted tabs under it. */
export function TabNavBar({ title, onBackClick, tabs, active, onTabClick, translateY = 0, style }: TabNavBarProps) {
  const isTight = !!tabs && tabs.length > 2 && tabs.some((tab) => tab.title.length > 10);
  return (
    <Animated.View style={[styles.header, style, { transform: [{ translateY }] }]}>
      <NavBar title={title} onBackClick={onBackClick} style={styles.bar} />
      <View role="tablist" style={styles.strip}>
        {tabs?.map((tab) => (
          <CountTabButton
            key={tab.id}
            title={tab.title}
            count={tab.count}
            active={tab.id === active}
            isTight={isTight}
            onPress={() => onTabClick?.(tab.id)}
          />
        ))}
      </View>
      <LitEdge at="bottom" />
    </Animated.View>
  );
}

const styles = StyleSheet.create({
  header: {
    position: 'absolute',
    top: 0,
    left: 0,
    width: '100%',
    height: NAV_BAR_HEIGHT,
    overflow: 'hidden',
    backgroundColor: color.bar,
  },
  bar: { backgroundColor: 'transparent' },
  strip: {
    flexDirection: 'row',
    height: TAB_BAR_HEIGHT,
    marginTop: 7,
    marginHorizontal: 12,
    borderWidth: 1,
    borderRadius: 7,
    borderColor: color.tabAccent,
  },
});
