import { AppService } from '../core/app/AppService';
import { getConfig } from '../core/config';
import { DetailedError, isRefused, RequestError } from '../core/requests/errors';
import { isGoodStatus, transfer } from '../core/requests/transfer';
import { GlobalStore } from '../core/stores/GlobalStore';
import { UserStore } from '../core/stores/UserStore';
import { I18n } from '../core/texts/I18n';
import { loadMemberService } from '../member/loadMemberService';

/** Whose proper nouns a translation knows. */
export const GAME = {
  Unknown: 0,
  PUBG: 1,
  RainbowSix: 2,
  PUBGLite: 3,
  Others: 4,
  Valorant: 5,
  Fortnite: 6,
  CallOfDuty: 7,
} as const;

export const LANG = { EN: 'en-US', TW: 'zh-TW', KR: 'ko-KR' } as const;

export interface TranslationReply {
  /** "0": done. "1009": no points left. */
  error_code: string | number;
  message?: string;
  Result?: readonly string[];
}

/** A translated message, as somebody judges it. */
export interface JudgedTranslation {
  id: number | string;
  /** The codes may be missing: a team's conversation has no languages. */
  language?: string;
  languageTo?: string;
  game?: number;
  original: string;
  translated: string;
}

/** The client of the translation server, which knows no envelope and none of the main server's tokens. */
class OrvaneServiceClass {
  /** Stands for the member at the translation server; never stored. */
  token: string | null = null;

  init = async (): Promise<void> => {
    const { memberID, username = '', email } = UserStore.profile ?? {};
    const reply = memberID === undefined ? null : await AppService.orvaneCheck(memberID, username, email ?? '');
    this.token = reply?.token ?? null;
  };

  /** Keeps the language in which the member reads translated messages. */
  setLanguage = async (code?: string | null): Promise<void> => {
    await (await loadMemberService()).updateAccountInfo('orvane_language_code', code || GlobalStore.locale);
  };

  getLanguage = async (username: string): Promise<string | null> => {
    const reply = await (await loadMemberService()).queryShortInfo(username);
    return reply?.player?.orvane_language_code || null;
  };

  queryBalance = () => this.send<{ BalanceAfter: number }>('get', '/v1/user/querybalance', { Token: this.token ?? '' });

  translate = (language: string, languageTo: string, game: number, text: string) =>
    this.post<TranslationReply>('/v1/text/translate', {
      Config: { Engine: 0, Language: language, LanguageTo: languageTo, Game: game, Timeout: 5 },
      Text: [text],
    });

  feedback = (judged: JudgedTranslation, suggested: string) => this.judge(judged, { Expected: suggested });

  /** From 1 to 5. */
  satisfaction = (judged: JudgedTranslation, scores: number) => this.judge(judged, { Scores: scores });

  /** The server can't be asked which opinions it has: without an answer the member hears that this one may have arrived. */
  private async judge(judged: JudgedTranslation, opinion: object) {
    const { id, language, languageTo, game, original, translated } = judged;
    try {
      return await this.post('/v1/feedback/translate', {
        Config: { ID: String(id), Language: language, LanguageTo: languageTo, Game: game },
        ...opinion,
        Original: original,
        Actual: translated,
      });
    } catch (failure) {
      throw isRefused(failure) ? failure : new DetailedError(I18n.t('orvane_message_menu_unanswered'));
    }
  }

  private post = <Reply>(path: string, body: object) =>
    this.send<Reply>('post', path, { 'Content-Type': 'application/json' }, { Token: this.token, ...body });

  private async send<Reply>(method: string, path: string, headers: Record<string, string>, body?: object) {
    const url = `${getConfig().orvane.ADDR}${path}`;
    const { status, text } = await transfer(url, { method, headers, body: body && JSON.stringify(body) });
    if (!isGoodStatus(status)) throw new RequestError('The translation server refused.', status);
    return JSON.parse(text || 'null') as Reply;
  }
}

export const OrvaneService = new OrvaneServiceClass();
