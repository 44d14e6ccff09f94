import { observer } from 'mobx-react';
import { StyleSheet, View } from 'react-native';
import type { ScreenComponentProps } from '../../core/navigation/BaseScreen';
import { type APP_STACK, STICKER_TAB } from '../../core/navigation/routeKeys';
import { TabNavigator } from '../../core/navigation/TabNavigator';
import { TabsPage, type TabsParams } from '../../core/navigation/TabsPage';
import { I18n } from '../../core/texts/I18n';
import { TabNavBar, TOP_NAV_BAR_HEIGHT } from '../../ui/bars/TabNavBar';
import { type ScrollHideProps, withScrollHide } from '../../ui/bars/withScrollHide';
import { color } from '../../ui/theme';
import { MyStickerTab } from './MyStickerTab';
import { StickerStoreTab } from './StickerStoreTab';

type StickerParams = TabsParams & { initTab?: (typeof STICKER_TAB)[keyof typeof STICKER_TAB] };

declare module '../../core/navigation/RouteParams' {
  interface RouteParams {
    [APP_STACK.Sticker]: StickerParams;
  }
}

type Props = ScreenComponentProps & ScrollHideProps;

/** Sells sticker packs for star gems, and shows those that the member owns. */
@observer
class StickerScreen extends TabsPage<StickerParams, unknown, Props> {
  constructor(props: Props) {
    super(props, STICKER_TAB.Store);
  }

  private onTabClick = (tab: string) => {
    this.props.initAnimate();
    this.showTab(tab);
  };

  render() {
    const { onScroll, onScrollEnd, translateY } = this.props;
    const tabs = [
      { id: STICKER_TAB.Store, title: I18n.t('sticker_tab_store') },
      { id: STICKER_TAB.MySticker, title: I18n.t('sticker_tab_my_sticker') },
    ];
    return (
      <View style={styles.page}>
        <TabNavigator {...this.tabNavigator} topTab screens={SCREENS} screenProps={{ onScroll, onScrollEnd }} />
        <TabNavBar
          title={I18n.t('sticker_title')}
          tabs={tabs}
          active={this.currentTab}
          onTabClick={this.onTabClick}
          onBackClick={this.goBack}
          translateY={translateY}
        />
      </View>
    );
  }
}

const SCREENS = {
  [STICKER_TAB.Store]: { screen: StickerStoreTab },
  [STICKER_TAB.MySticker]: { screen: MyStickerTab },
};

const styles = StyleSheet.create({ page: { flex: 1, backgroundColor: color.page } });

/** The title gives way while a list scrolls; the tabs stay. */
export const Sticker = withScrollHide(StickerScreen, -TOP_NAV_BAR_HEIGHT);
