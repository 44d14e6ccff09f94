import Bell from '@phosphor-icons/core/assets/regular/bell.svg';
import Settings from '@phosphor-icons/core/assets/regular/gear-six.svg';
import Search from '@phosphor-icons/core/assets/regular/magnifying-glass.svg';
import * as React from 'react';
import { StyleSheet, View } from 'react-native';
import { I18n } from '../../core/texts/I18n';
import { NavBarListView } from '../list/NavBarListView';
import { Text } from '../Text';
import { color, space } from '../theme';
import { BarButton } from './BarButton';
import { BusyIndicator } from './BusyIndicator';
import { NavBar } from './NavBar';
import { TabNavBar } from './TabNavBar';
import { TabStrip } from './TabStrip';
import { TopTabHeader } from './TopTabHeader';
import { type ScrollHideProps, withScrollHide } from './withScrollHide';

const nothing = () => {};
const actions = Object.values(NavBar.ACTION);

function CountedTabs() {
  const [active, setActive] = React.useState('a');
  const tabs = [
    { id: 'a', title: I18n.t('player_following'), count: 3 },
    { id: 'b', title: I18n.t('btn_wall_posts'), count: 120 },
    { id: 'c', title: I18n.t('btn_more'), count: 0 },
  ];
  return (
    <TabNavBar title={I18n.t('player_following')} onBackClick={nothing} {...{ tabs, active }} onTabClick={setActive} />
  );
}

const TITLES = ['player_following', 'btn_wall_posts', 'btn_announcement', 'team_leader', 'team_coleader', 'btn_more'];

function ScrollingTabs({ count = TITLES.length }) {
  const [active, setActive] = React.useState('player_following');
  const tabs = TITLES.slice(0, count).map((id) => ({ id, title: I18n.t(id) }));
  return <TopTabHeader title={I18n.t('btn_more')} onBackClick={nothing} {...{ tabs, active }} onTabClick={setActive} />;
}

function PageTabs() {
  const [active, setActive] = React.useState('btn_more');
  const tabs = TITLES.slice(-3).map((id) => ({ id, title: I18n.t(id) }));
  return <TabStrip {...{ tabs, active }} onTabClick={setActive} />;
}

function RefreshedList() {
  const [times, setTimes] = React.useState(0);
  const [refreshing, setRefreshing] = React.useState(false);
  const refresh = () => {
    setRefreshing(true);
    setTimeout(() => {
      setTimes(times + 1);
      setRefreshing(false);
    }, 800);
  };
  return (
    <NavBarListView
      list={[times, ...ROWS]}
      renderItem={({ item }) => <Text style={styles.row}>{item}</Text>}
      keyExtractor={(_, index) => `${index}`}
      refreshing={refreshing}
      onRefresh={refresh}
    />
  );
}

const ROWS = Array.from({ length: 60 }, (_, i) => i + 1);

const HidingBar = withScrollHide(({ translateY, onScroll, onScrollEnd }: ScrollHideProps) => {
  return (
    <View style={styles.page}>
      <NavBarListView
        list={ROWS}
        keyExtractor={String}
        renderItem={({ item }) => <Text style={styles.row}>{item}</Text>}
        loading
        listProps={{
          onScroll,
          onScrollEndDrag: onScrollEnd,
          onMomentumScrollEnd: onScrollEnd,
          contentContainerStyle: styles.underBar,
        }}
      />
      <NavBar title={I18n.t('btn_wall_posts')} translateY={translateY} style={styles.over} />
    </View>
  );
}, -44);

export default [
  {
    name: 'Top bar: back, title, action',
    wide: true,
    render: () => (
      <View style={styles.column}>
        <NavBar title={I18n.t('me_account_setting_reset_password_title')} onBackClick={nothing} hasBorder />
        <NavBar title={I18n.t('permanent_deletion_desc')} onCloseClick={nothing} onActionClick={nothing} />
        <NavBar title={I18n.t('me_gem_convert_title2')} titleStyle={styles.large} onCloseClick={nothing} />
        <NavBar title={I18n.t('btn_more')} overHead onActionClick={nothing} action="search" actionDisabled />
        <NavBar />
      </View>
    ),
  },
  {
    name: 'Top bar: every action',
    wide: true,
    render: () => (
      <View style={styles.column}>
        {actions.map((action) => (
          <NavBar key={action} title={action} action={action} onActionClick={nothing} />
        ))}
      </View>
    ),
  },
  {
    name: 'Top bar: icons of its own, text beside a title',
    wide: true,
    render: () => (
      <View style={styles.column}>
        <NavBar onBackClick={nothing}>
          <BarButton icon={Search} onPress={nothing} accessibilityLabel={I18n.t('search_bar_placeholder')} />
          <BarButton icon={Settings} onPress={nothing} accessibilityLabel={I18n.t('me_menu_settings')} />
          <BarButton icon={Bell} onPress={nothing} accessibilityLabel={I18n.t('a11y_new_messages')} redDot />
        </NavBar>
        <NavBar title={I18n.t('btn_wall_posts')} onBackClick={nothing}>
          <Text style={styles.beside}>2026</Text>
        </NavBar>
      </View>
    ),
  },
  { name: 'Counted tabs', height: 86, render: () => <CountedTabs /> },
  { name: 'Scrolling tabs', height: 88, render: () => <ScrollingTabs /> },
  { name: 'Two tabs', height: 88, render: () => <ScrollingTabs count={2} /> },
  { name: 'Tabs within a page', wide: true, render: () => <PageTabs /> },
  { name: 'Bar that hides while a list scrolls', height: 360, render: () => <HidingBar /> },
  { name: 'List that is pulled down to refresh', height: 300, render: () => <RefreshedList /> },
  {
    name: 'Spinner',
    render: () => (
      <View style={styles.spinners}>
        <BusyIndicator />
        <BusyIndicator color={color.text} />
      </View>
    ),
  },
];

const styles = StyleSheet.create({
  column: { gap: space.s },
  large: { fontSize: 18 },
  page: { flex: 1 },
  beside: { paddingRight: space.m },
  row: { padding: space.l },
  underBar: { paddingTop: 44 },
  over: { position: 'absolute', top: 0 },
  spinners: { flexDirection: 'row', gap: space.l },
});
