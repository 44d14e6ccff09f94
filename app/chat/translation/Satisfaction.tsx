import { action, observable } from 'mobx';
import { observer } from 'mobx-react';
import { AppManager } from '../../core/app/AppManager';
import { Page } from '../../core/navigation/Page';
import type { APP_STACK } from '../../core/navigation/routeKeys';
import { I18n } from '../../core/texts/I18n';
import { StarRating } from '../../ui/buttons/StarRating';
import { OrvaneService } from '../OrvaneService';
import type { MessageViewModel } from '../talk/MessageViewModel';
import { readLanguages, toJudge } from './judgeTranslation';
import { Section, TranslationPage } from './TranslationPage';

declare module '../../core/navigation/RouteParams' {
  interface RouteParams {
    [APP_STACK.Satisfaction]: { msgViewModel: MessageViewModel };
  }
}

/** How good the member finds a translation, in stars. */
@observer
export class Satisfaction extends Page<{ msgViewModel: MessageViewModel }> {
  @observable accessor rating = 3;
  private readonly message = this.params.msgViewModel;

  @action private onRatingChanged = (rating: number) => {
    this.rating = rating;
  };

  private onSubmit = async () => {
    const isSent = await AppManager.whileBusy(async () => {
      // They may have been changed since the page was opened.
      const languages = readLanguages(this.message);
      if (!languages.language || !languages.languageTo) throw new Error('The conversation has no languages.');
      await OrvaneService.satisfaction(toJudge(this.message, languages), this.rating);
    });
    if (!isSent) return;
    AppManager.showToast(I18n.t('orvane_message_menu_satisfaction_toast'));
    this.goBack();
  };

  render() {
    const title = I18n.t('orvane_message_menu_satisfaction');
    return (
      <TranslationPage
        title={title}
        message={this.message}
        canSubmit={this.rating > 0}
        onSubmit={this.onSubmit}
        onBackClick={this.goBack}
      >
        <Section label={title}>
          <StarRating rating={this.rating} disabled={false} size={30} selectedStar={this.onRatingChanged} />
        </Section>
      </TranslationPage>
    );
  }
}
