import { configure } from 'mobx';
import { installFormat } from './core/texts/format';
import { installSecureRandom } from './platform/random';
import { nameUserAgent } from './platform/userAgent';

// Every process that runs this code begins so: the app, and what other apps share to.
installSecureRandom();
nameUserAgent();
installFormat();
configure({ enforceActions: 'always' });
