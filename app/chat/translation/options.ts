import type { TranslationJSON } from '../ChatRecords';
import { GAME, LANG } from '../OrvaneService';

export interface LanguageOption {
  ID: string;
  name: string;
}

export interface TopicOption {
  ID: number;
  name: string;
}

export const LANG_OPTIONS = [
  { ID: LANG.EN, name: 'English (en-US)' },
  { ID: LANG.TW, name: 'Traditional Chinese (zh-TW)' },
] as const satisfies LanguageOption[];

export const GAME_TOPICS = [
  { ID: GAME.Valorant, name: 'Valorant' },
  { ID: GAME.PUBG, name: 'PUBG' },
  { ID: GAME.RainbowSix, name: 'Rainbow Six' },
  { ID: GAME.CallOfDuty, name: 'Call of Duty' },
  { ID: GAME.Others, name: 'Others' },
] as const satisfies TopicOption[];

/** The app writes "zh_TW" where the translation server writes "zh-TW". */
export const getLanguageOptionById = (id: string | null | undefined): LanguageOption | undefined =>
  LANG_OPTIONS.find(({ ID }) => ID === id?.replace('_', '-'));

export const getTopicById = (id: number): TopicOption => GAME_TOPICS.find(({ ID }) => ID === id) ?? GAME_TOPICS[0];

export const translationRecord = (from: string, to: string, translation?: string): TranslationJSON => ({
  source: 'app',
  content_type: 'chat',
  content: { sender_lang_code: from, receiver_lang_code: to, translation },
});
