import { action, computed, observable } from 'mobx';
import { observer } from 'mobx-react';
import { AppManager } from '../../core/app/AppManager';
import { Page } from '../../core/navigation/Page';
import type { APP_STACK } from '../../core/navigation/routeKeys';
import { I18n } from '../../core/texts/I18n';
import { BlockTextInput } from '../../ui/form/BlockTextInput';
import { color } from '../../ui/theme';
import { OrvaneService } from '../OrvaneService';
import type { MessageViewModel } from '../talk/MessageViewModel';
import { readLanguages, toJudge } from './judgeTranslation';
import { Section, TranslationPage } from './TranslationPage';

declare module '../../core/navigation/RouteParams' {
  interface RouteParams {
    [APP_STACK.Feedback]: { msgViewModel: MessageViewModel };
  }
}

/** The member knows a better translation of a message. */
@observer
export class Feedback extends Page<{ msgViewModel: MessageViewModel }> {
  @observable accessor suggestion = '';
  private readonly message = this.params.msgViewModel;
  private readonly languages = readLanguages(this.message);

  @computed get canSubmit() {
    return this.suggestion.trim() !== '';
  }

  @action private onSuggestionChanged = (text: string) => {
    this.suggestion = text;
  };

  private onSubmit = async () => {
    const judged = toJudge(this.message, this.languages);
    if (!(await AppManager.whileBusy(() => OrvaneService.feedback(judged, this.suggestion)))) return;
    AppManager.showToast(I18n.t('orvane_message_menu_optimize_suggestion_toast'));
    this.goBack();
  };

  render() {
    const label = I18n.t('orvane_message_menu_optimize_suggestion');
    return (
      <TranslationPage
        title={I18n.t('orvane_message_menu_optimize')}
        message={this.message}
        canSubmit={this.canSubmit}
        onSubmit={this.onSubmit}
        onBackClick={this.goBack}
      >
        <Section label={label}>
          <BlockTextInput
            autoFocus
            accessibilityLabel={label}
            placeholder={I18n.t('orvane_message_menu_optimize_suggestion_placeholder')}
            placeholderTextColor={color.placeholder}
            value={this.suggestion}
            onChangeText={this.onSuggestionChanged}
            inputStyle={{ minHeight: 100 }}
          />
        </Section>
      </TranslationPage>
    );
  }
}
