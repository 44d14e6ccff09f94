import { configure } from 'mobx';
import { installFormat } from './core/texts/format';
import { keepTasksGoing } from './platform/interactions';
import { installSecureRandom } from './platform/random';
import { nameUserAgent } from './platform/userAgent';

// Every process that runs this code begins so: the app, and what other apps share to.
installSecureRandom();
nameUserAgent();
installFormat();
keepTasksGoing();
configure({ enforceActions: 'always' });
