/// <reference types="expo/types/metro-require" />
import 'expo';
import { AppRegistry } from 'react-native';
import { I18n } from '../app/core/texts/I18n';
import { Catalogue } from './Catalogue';

// Everything that is chosen stands in the address: tests and people can open the same page again.
const address = new URLSearchParams(location.search);

AppRegistry.registerComponent('catalogue', () => () => <Catalogue address={address} />);
I18n.switchLanguage(address.get('language') ?? 'en_GLOBAL').then(() =>
  AppRegistry.runApplication('catalogue', { rootTag: document.getElementById('root') }),
);
