import { observer } from 'mobx-react';
import * as React from 'react';
import { StyleSheet, View } from 'react-native';
import type { ScreenComponentProps } from '../../core/navigation/BaseScreen';
import { type APP_STACK, CHAT_TAB } from '../../core/navigation/routeKeys';
import { TabNavigator } from '../../core/navigation/TabNavigator';
import { TabsPage, type TabsParams } from '../../core/navigation/TabsPage';
import { I18n } from '../../core/texts/I18n';
import { MemberService } from '../../member/MemberService';
import { POSITION, TopTabHeader } from '../../ui/bars/TopTabHeader';
import type { TextInputRef } from '../../ui/input/BaseField';
import { InlineSearchBar } from '../../ui/input/InlineSearchBar';
import { color, space } from '../../ui/theme';
import { NewChatMembersViewModel, NewChatSearchModel, NewChatTeamViewModel } from './NewChatLists';
import { NewChatTab, SEARCH_HEIGHT } from './NewChatTab';

declare module '../../core/navigation/RouteParams' {
  interface RouteParams {
    [APP_STACK.NewChat]: TabsParams;
  }
}

/** Whom the member wants to talk to. */
@observer
export class NewChat extends TabsPage {
  private readonly viewModel = new NewChatSearchModel();
  private readonly search = React.createRef<TextInputRef>();
  private readonly screens = {
    [CHAT_TAB.Followers]: {
      screen: NewChatTab,
      params: { viewModel: new NewChatMembersViewModel(this.viewModel, MemberService.getFollowers, 'followers') },
    },
    [CHAT_TAB.Following]: {
      screen: NewChatTab,
      params: { viewModel: new NewChatMembersViewModel(this.viewModel, MemberService.getFollowings, 'following') },
    },
    [CHAT_TAB.Team]: { screen: NewChatTab, params: { viewModel: new NewChatTeamViewModel(this.viewModel) } },
  };

  constructor(props: ScreenComponentProps) {
    super(props, CHAT_TAB.Followers);
  }

  analyze() {
    return 'newChat';
  }

  private onTextInputBlur = () => this.search.current?.blur();

  render() {
    const { filter, setFilter } = this.viewModel;
    const tabs = [
      { id: CHAT_TAB.Followers, title: I18n.t('player_followers') },
      { id: CHAT_TAB.Following, title: I18n.t('player_following') },
      { id: CHAT_TAB.Team, title: I18n.t('main_tab_team') },
    ];
    return (
      <View style={styles.page}>
        <TabNavigator
          {...this.tabNavigator}
          topTab
          screens={this.screens}
          screenProps={{ onTextInputBlur: this.onTextInputBlur }}
        />
        <TopTabHeader
          title={I18n.t('chat_new_chat')}
          tabs={tabs}
          active={this.currentTab}
          onTabClick={(tab) => this.showTab(tab)}
          onBackClick={this.goBack}
          childPosition={POSITION.BOTTOM}
        >
          <View style={styles.search}>
            <InlineSearchBar
              ref={this.search}
              placeholder={I18n.t('search_name_placeholder')}
              placeholderTextColor="#ffffff30"
              value={filter ?? ''}
              onChangeText={setFilter}
              onClear={() => setFilter(null)}
            />
          </View>
        </TopTabHeader>
      </View>
    );
  }
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: color.page },
  search: { height: SEARCH_HEIGHT, justifyContent: 'center', paddingHorizontal: space.l },
});
