import { observer } from 'mobx-react';
import { StyleSheet, View } from 'react-native';
import { ScreenTracker } from '../../core/analytics/ScreenTracker';
import { AppManager } from '../../core/app/AppManager';
import { Page } from '../../core/navigation/Page';
import type { APP_STACK } from '../../core/navigation/routeKeys';
import { I18n } from '../../core/texts/I18n';
import { NavBar } from '../../ui/bars/NavBar';
import { Nav } from '../../ui/form/Label';
import { Text } from '../../ui/Text';
import { color, space, type } from '../../ui/theme';
import { type TranslationSettingsParams, TranslationSettingsViewModel } from './TranslationSettingsViewModel';

declare module '../../core/navigation/RouteParams' {
  interface RouteParams {
    [APP_STACK.TranslationSettings]: TranslationSettingsParams;
  }
}

/** How a conversation is translated. */
@observer
export class TranslationSettings extends Page<TranslationSettingsParams> {
  private readonly viewModel = new TranslationSettingsViewModel(this.params);

  private onBack = () => void this.viewModel.onBack(this);

  onBackPressed = () => {
    this.onBack();
    return true;
  };

  private choose<Option extends { name: string }>(options: readonly Option[], onChosen: (option: Option) => void) {
    ScreenTracker.send('moreInfo');
    const sheet = options.map(({ name }) => ({ text: name }));
    AppManager.showActionSheet(sheet, (index) => {
      const option = options[index];
      if (option) onChosen(option);
    });
  }

  render() {
    const { sourceLanguage, targetLanguage, topic, srcOptions, tarOptions, topicOptions } = this.viewModel;
    const { onSourceChanged, onTargetChanged, onTopicChanged } = this.viewModel;
    return (
      <View style={styles.page}>
        <NavBar title={I18n.t('orvane_translation_setting')} onBackClick={this.onBack} />
        <Nav
          title={I18n.t('orvane_translation_my_language')}
          text={sourceLanguage.name}
          clickable
          touchProps={{ onPress: () => this.choose(srcOptions, onSourceChanged) }}
        />
        <Nav
          title={I18n.t('orvane_translation_target_language')}
          text={targetLanguage.name}
          clickable
          touchProps={{ onPress: () => this.choose(tarOptions, onTargetChanged) }}
        />
        <Nav
          title={I18n.t('orvane_translation_game_topic')}
          text={topic.name}
          clickable
          touchProps={{ onPress: () => this.choose(topicOptions, onTopicChanged) }}
        />
        <Text style={styles.hint}>{I18n.t('orvane_translation_game_topic_hint')}</Text>
      </View>
    );
  }
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: color.page },
  hint: { ...type.small, margin: space.l, color: color.textSecondary },
});
