import { buildSettings, localServicesAddress } from '../platform/settings';

export interface Config {
  /** Never demands an app update while true. */
  debug: boolean;
  server: { ADDR: string };
  orvane: { ADDR: string };
  firebase: { messagingSenderId: string };
  /** Another address of the hosted chat service; the service's own when null. */
  chat: { ADDR: string | null };
  supportChat: { appKey: string; accessKey: { ios: string; android: string } };
  storePage: { ios: string; android: string };
  /** Paths of the ad units; empty ones show no ads. */
  ads: { interstitial: string; native: string };
  /** Where the pictures of the games' roles lie, and those of League of Legends' champions. */
  gameAssets: { ADDR: string; LOL_ADDR: string };
  /** Where the outside providers' pages and interfaces lie. */
  providers: Providers;
  /** Where a provider's web page may end besides the main server. */
  signInOrigins: readonly string[];
}

type Providers = Record<'apple' | 'twitch' | 'twitchApi' | 'discord' | 'steam' | 'youtube' | 'web', string>;

const PROVIDERS: Providers = {
  apple: 'https://appleid.apple.com',
  twitch: 'https://id.twitch.tv',
  twitchApi: 'https://api.twitch.tv',
  discord: 'https://discord.com',
  steam: 'https://steamcommunity.com',
  youtube: 'https://www.youtube.com',
  /** Where members' links are read through; nowhere, but for the local services. */
  web: '',
};

/** The local services play all of them. */
export function localProviders(address: string): Providers {
  const at = (name: string) => `${address}/providers/${name}`;
  return {
    apple: at('apple'),
    twitch: at('twitch'),
    twitchApi: at('twitch'),
    discord: at('discord'),
    steam: at('steam'),
    youtube: at('youtube'),
    web: at('web'),
  };
}

let config: Config | null = null;

/** The build's settings: read once, the same record from then on. Without settings the app talks to the local services. */
export function getConfig(): Config {
  config ??= readConfig();
  return config;
}

function readConfig(): Config {
  const local = localServicesAddress();
  const setting = (name: string) => buildSettings[name] ?? '';
  return {
    debug: setting('DEBUG') === 'true',
    server: { ADDR: buildSettings.SERVER_ADDR || local },
    orvane: { ADDR: buildSettings.ORVANE_ADDR || `${local}/orvane` },
    firebase: { messagingSenderId: setting('PUSH_SENDER_ID') },
    chat: { ADDR: buildSettings.SERVER_ADDR ? buildSettings.CHAT_ADDR || null : `${local}/chat` },
    supportChat: {
      appKey: setting('SUPPORT_CHAT_APP_KEY'),
      accessKey: { ios: setting('SUPPORT_CHAT_ACCESS_KEY_IOS'), android: setting('SUPPORT_CHAT_ACCESS_KEY_ANDROID') },
    },
    storePage: { ios: setting('STORE_PAGE_IOS'), android: setting('STORE_PAGE_ANDROID') },
    ads: { interstitial: setting('ADS_INTERSTITIAL_UNIT'), native: setting('ADS_NATIVE_UNIT') },
    gameAssets: {
      ADDR: buildSettings.GAME_ASSETS_ADDR || buildSettings.SERVER_ADDR || local,
      LOL_ADDR: buildSettings.LOL_ASSETS_ADDR || buildSettings.SERVER_ADDR || local,
    },
    providers: buildSettings.SERVER_ADDR ? PROVIDERS : localProviders(local),
    signInOrigins: setting('SIGN_IN_ORIGINS').split(/[\s,]+/),
  };
}
