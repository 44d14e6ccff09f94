/// <reference types="expo/types/metro-require" />
import 'expo';
import { runInAction } from 'mobx';
import { AppRegistry } from 'react-native';
import { GlobalStore } from '../app/core/stores/GlobalStore';
import { I18n } from '../app/core/texts/I18n';
import { Catalogue } from './Catalogue';

// Everything that is chosen stands in the address: tests and people can open the same page again.
const address = new URLSearchParams(location.search);

// Covers and faces have addresses only once the server has told where its pictures lie.
runInAction(() => {
  GlobalStore.imageBaseURL = '/images';
});

AppRegistry.registerComponent('catalogue', () => () => <Catalogue address={address} />);
I18n.switchLanguage(address.get('language') ?? 'en_GLOBAL').then(() =>
  AppRegistry.runApplication('catalogue', { rootTag: document.getElementById('root') }),
);
