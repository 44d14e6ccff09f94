import { observableRef } from 'mobx';
import { GlobalStore } from '../../core/stores/GlobalStore';

export interface TopicChoice {
  /** The code of the topic that is chosen already. */
  selectedTopic?: string | null;
  onSelected?: (code: string) => void;
}

interface Properties extends TopicChoice {
  onClose?: () => void;
  /** Of the page, when that hands in its own properties. */
  route?: { params?: object };
}

/** The topics that a post can have. */
export class SelectTopicScreenViewModel {
  @observableRef accessor list: readonly string[] = (GlobalStore.postTopicCodes ?? []).map(String);
  readonly selectedTopic: string | null;
  readonly onSelected?: (code: string) => void;
  readonly onClose?: () => void;

  constructor({ selectedTopic, onSelected, onClose, route }: Properties) {
    const params: TopicChoice = route?.params ?? {};
    this.selectedTopic = selectedTopic ?? params.selectedTopic ?? null;
    this.onSelected = onSelected ?? params.onSelected;
    this.onClose = onClose;
  }

  onTopicPress = (code: string) => this.onSelected?.(code);

  onEnter() {}
}
