import { observer } from 'mobx-react';
import { StyleSheet, View } from 'react-native';
import { NavigationManager } from '../../core/navigation/NavigationManager';
import { Page } from '../../core/navigation/Page';
import { APP_STACK, NAV } from '../../core/navigation/routeKeys';
import { I18n } from '../../core/texts/I18n';
import { NavBar } from '../../ui/bars/NavBar';
import { color } from '../../ui/theme';
import { SelectTopicScreenViewModel, type TopicChoice } from './SelectTopicScreenViewModel';
import { TopicList } from './TopicList';

declare module '../../core/navigation/RouteParams' {
  interface RouteParams {
    [APP_STACK.SelectTopic]: TopicChoice;
  }
}

/** The topic of the post that is being written. */
@observer
export class SelectTopic extends Page<TopicChoice> {
  private readonly viewModel = new SelectTopicScreenViewModel(this.props);

  onScreenEnter() {
    super.onScreenEnter();
    this.viewModel.onEnter();
  }

  private choose = async (code: string) => {
    this.viewModel.onTopicPress(code);
    // A quick finger chooses while the page still slides in, and going back would be dropped.
    await NavigationManager.whenSettled(NAV.AppStack);
    this.goBack();
  };

  render() {
    const { list, selectedTopic } = this.viewModel;
    return (
      <View style={styles.page}>
        <NavBar title={I18n.t('social_post_select_topic')} onBackClick={this.goBack} />
        <TopicList list={list} selectedTopic={selectedTopic} onTopicPress={this.choose} />
      </View>
    );
  }
}

const styles = StyleSheet.create({ page: { flex: 1, backgroundColor: color.bar } });
