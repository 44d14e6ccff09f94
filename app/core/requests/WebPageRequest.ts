import { osName } from '../../platform/device';
import { getConfig } from '../config';
import { I18n } from '../texts/I18n';
import { HttpRequest } from './HttpRequest';

/** A page of the main site. It is never sent: callers read its address and open it. */
export class WebPageRequest extends HttpRequest {
  constructor(relativeUrl: string, withLocalePath = true, withPlatform = false) {
    super('get', getConfig().server.ADDR, (withLocalePath ? I18n.webLocale : '') + relativeUrl);
    if (withPlatform) this.addQuery('platform', osName());
  }

  override async exec() {
    return { status: 0, data: null };
  }
}
