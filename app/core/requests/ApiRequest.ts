import { getConfig } from '../config';
import { UserStore } from '../stores/UserStore';
import { I18n } from '../texts/I18n';
import { type HttpMethod, HttpRequest, isDataMap } from './HttpRequest';

/** A call of the main server. */
export class ApiRequest<Reply = unknown> extends HttpRequest<Reply> {
  /**
   * True in a request that asks whether an e-mail address or a username is taken: "it is" then comes back as the record
   * {`status`, `body`}. For every other request it is a failure.
   */
  readonly isExistenceCheck: boolean = false;

  /** True in a request whose success the server has to tell: an empty reply, which usually is one, is then a failure. */
  readonly needsAnswer: boolean = false;

  constructor(
    method: HttpMethod,
    relativeUrl: string,
    readonly authRequired = false,
    withLocale = false,
    /** Neither starts a token renewal nor runs again after one. */
    readonly notRetryIfTokenExpired = false,
  ) {
    super(method, getConfig().server.ADDR, relativeUrl);
    if (authRequired) this.renewToken();
    if (withLocale && I18n.apiLocale) this.addQuery('_locale', I18n.apiLocale);
  }

  addLocaleCodeData(): void {
    if (isDataMap(this.data)) this.addData({ locale_code: I18n.apiLocale });
  }

  /** Puts the newest access token into the header. */
  renewToken(): void {
    this.addHeader('Authorization', `Bearer ${UserStore.accessToken ?? ''}`);
  }
}
