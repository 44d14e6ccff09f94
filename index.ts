import 'expo';
import { configure } from 'mobx';
import { AppRegistry, Platform } from 'react-native';
import { installFormat } from './app/core/texts/format';
import { startOutsideServices } from './app/outsideServices';
import { installSecureRandom } from './app/platform/random';
import { nameUserAgent } from './app/platform/userAgent';

// Every process that loads this code starts here: the app, and the extension that other apps share to.
installSecureRandom();
nameUserAgent();
installFormat();
configure({ enforceActions: 'always' });
startOutsideServices();

// Each root is loaded when the system asks for it.
AppRegistry.registerComponent('quendral', () => require('./app/App').App);
AppRegistry.registerComponent('share', () => require('./app/share/ShareRoot').ShareRoot);

if (Platform.OS === 'web') AppRegistry.runApplication('quendral', { rootTag: document.getElementById('root') });
