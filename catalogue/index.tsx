/// <reference types="expo/types/metro-require" />
import { registerRootComponent } from 'expo';
import { I18n } from '../app/core/texts/I18n';
import { Catalogue } from './Catalogue';

// Everything that is chosen stands in the address: tests and people can open the same page again.
const address = new URLSearchParams(location.search);

I18n.switchLanguage(address.get('language') ?? 'en_GLOBAL').then(() =>
  registerRootComponent(() => <Catalogue address={address} />),
);
