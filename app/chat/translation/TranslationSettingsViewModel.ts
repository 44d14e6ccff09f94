import { action, observableRef } from 'mobx';
import { AppManager } from '../../core/app/AppManager';
import { format } from '../../core/texts/format';
import { I18n } from '../../core/texts/I18n';
import { GAME } from '../OrvaneService';
import { GAME_TOPICS, LANG_OPTIONS, type LanguageOption, type TopicOption } from './options';

export interface TranslationSettingsParams {
  sourceLanguage?: LanguageOption | null;
  targetLanguage?: LanguageOption | null;
  gameTopic?: TopicOption | null;
  onChanged?: (source: LanguageOption, target: LanguageOption, topic: TopicOption) => Promise<void>;
}

/** In which languages, and by whose words, a conversation is translated. */
export class TranslationSettingsViewModel {
  @observableRef accessor sourceLanguage: LanguageOption;
  @observableRef accessor targetLanguage: LanguageOption;
  @observableRef accessor topic: TopicOption;
  readonly srcOptions = LANG_OPTIONS;
  readonly tarOptions = LANG_OPTIONS;
  readonly topicOptions = GAME_TOPICS;

  constructor(private readonly previous: TranslationSettingsParams) {
    this.sourceLanguage = previous.sourceLanguage ?? LANG_OPTIONS[0];
    this.targetLanguage = previous.targetLanguage ?? LANG_OPTIONS[0];
    this.topic = previous.gameTopic ?? GAME_TOPICS[0];
  }

  @action onSourceChanged = (option: LanguageOption) => {
    this.sourceLanguage = option;
  };

  @action onTargetChanged = (option: LanguageOption) => {
    this.targetLanguage = option;
  };

  @action onTopicChanged = (option: TopicOption) => {
    this.topic = option;
    if (option.ID === GAME.Unknown) return;
    AppManager.showToast(format(I18n.t('orvane_translation_game_topic_toast'), option.name));
  };

  private get isChanged(): boolean {
    const { sourceLanguage, targetLanguage, gameTopic } = this.previous;
    if (!sourceLanguage || !targetLanguage || !gameTopic) return false;
    return (
      sourceLanguage.ID !== this.sourceLanguage.ID ||
      targetLanguage.ID !== this.targetLanguage.ID ||
      gameTopic.ID !== this.topic.ID
    );
  }

  /** The choice counts once the page is left. */
  onBack = async (screen: { goBack(): void }) => {
    const { sourceLanguage, targetLanguage, topic, previous } = this;
    const change = async () => previous.onChanged?.(sourceLanguage, targetLanguage, topic).catch(() => {});
    if (this.isChanged) await AppManager.whileBusy(change);
    screen.goBack();
  };
}
