import 'expo';
import './app/setUp';
import { AppRegistry, Platform } from 'react-native';
import { startOutsideServices } from './app/outsideServices';

startOutsideServices();

// Each root is loaded when the system asks for it.
AppRegistry.registerComponent('quendral', () => require('./app/App').App);
AppRegistry.registerComponent('share', () => require('./app/share/ShareRoot').ShareRoot);

if (Platform.OS === 'web') {
  const { pathname, search } = window.location;
  // Browsers hand on what is shared as phones do, in the address of a page for it.
  const root = pathname === '/share' ? 'share' : 'quendral';
  const initialProps = root === 'share' ? Object.fromEntries(new URLSearchParams(search)) : {};
  AppRegistry.runApplication(root, { rootTag: document.getElementById('root'), initialProps });
}
