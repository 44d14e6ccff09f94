import { AppService } from '../core/app/AppService';
import { GlobalStore } from '../core/stores/GlobalStore';
import { UserStore } from '../core/stores/UserStore';
import { loadMemberService } from '../member/loadMemberService';

/** The client of the translation server. */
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
}

export const OrvaneService = new OrvaneServiceClass();
