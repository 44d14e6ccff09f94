import { StyleSheet } from 'react-native';
import { TabStrip } from '../../ui/bars/TabStrip';
import { color, space } from '../../ui/theme';

type TabRecord = { id: string; name: () => string };

type TournamentTabBarProps<T extends TabRecord> = {
  tabs: readonly T[];
  selected: string;
  onClick: (tab: T) => void;
};

/** The tabs under the card of a tournament. They scroll sideways, and the open one moves to the middle. */
export function TournamentTabBar<T extends TabRecord>({ tabs, selected, onClick }: TournamentTabBarProps<T>) {
  const choose = (id: string) => {
    const tab = tabs.find((each) => each.id === id);
    if (tab) onClick(tab);
  };
  return (
    <TabStrip
      tabs={tabs.map(({ id, name }) => ({ id, title: name() }))}
      active={selected}
      onTabClick={choose}
      style={styles.bar}
      tabStyle={styles.tab}
      titleStyle={styles.title}
    />
  );
}

const styles = StyleSheet.create({
  bar: { height: 40, backgroundColor: color.bar },
  tab: { paddingHorizontal: space.l },
  title: { fontSize: 16 },
});
