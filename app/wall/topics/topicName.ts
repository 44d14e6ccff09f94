import { I18n } from '../../core/texts/I18n';

/** The server may know a topic before this version of the app does: its code stands for it then. */
export const topicName = (code: string): string => I18n.t(`social_post_topic_${code}`, null, code);
