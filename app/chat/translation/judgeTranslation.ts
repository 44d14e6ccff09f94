import type { JudgedTranslation } from '../OrvaneService';
import type { MessageViewModel } from '../talk/MessageViewModel';

/** A message and its translation, as the pages that judge it show and send them. */
export function readTexts({ msg, translation }: MessageViewModel) {
  return { original: msg.message || ' ', translated: translation || ' ' };
}

/** From which language into which. A team's or club's conversation knows none. */
export function readLanguages({ isMe, parent }: MessageViewModel) {
  const { sourceLanguage: own, targetLanguage: theirs, gameTopic } = parent.orvane ?? {};
  const [from, to] = isMe ? [own, theirs] : [theirs, own];
  return { language: from?.ID, languageTo: to?.ID, game: gameTopic?.ID };
}

export const toJudge = (message: MessageViewModel, languages: ReturnType<typeof readLanguages>): JudgedTranslation => ({
  id: message.id,
  ...languages,
  ...readTexts(message),
});
