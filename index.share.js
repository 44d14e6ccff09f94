// What iOS runs in the share sheet of other apps, in a process of its own.
import 'expo';
import './app/setUp';
import { AppRegistry } from 'react-native';

AppRegistry.registerComponent('share', () => require('./app/share/ShareRoot').ShareRoot);
