import { StyleSheet } from 'react-native';

/** The one look of the app: dark and calm, with light text and a violet accent. Widgets take every colour, space and type size from here. */
export const color = {
  /** Screen background. */
  page: 'rgb(0, 0, 7)',
  /** Bars, tab headers and list rows. */
  bar: 'rgb(6, 0, 30)',
  /** Lists under a bar. */
  list: 'rgb(0, 26, 43)',
  /** The main tab bar. */
  tabBar: 'rgb(30, 25, 52)',
  /** Action sheet, dark dialogs and the fallback of blurred backgrounds. */
  card: 'rgb(30, 30, 30)',
  text: 'rgb(255, 255, 255)',
  textSecondary: 'rgb(171, 173, 184)',
  /** Outlined buttons, the action sheet and links to a full list. */
  accent: 'rgb(210, 213, 255)',
  /** Frame of the tab strip and titles of the tabs that are not open. */
  tabAccent: 'rgb(94, 85, 255)',
  disabled: 'rgb(105, 102, 120)',
  /** Lines between rows. */
  divider: 'rgba(105, 102, 120, 0.2)',
  error: 'rgb(252, 40, 114)',
  /** Search matches. */
  highlight: '#00fffc',
  /** The dim layer behind cards and dialogs. */
  mask: 'rgba(0, 0, 0, 0.5)',
} as const;

export const space = { xs: 4, s: 8, m: 12, l: 16, xl: 24, xxl: 32 } as const;

export const type = {
  small: { fontSize: 12, lineHeight: 16 },
  body: { fontSize: 14, lineHeight: 20 },
  title: { fontSize: 16, lineHeight: 22, fontWeight: '600' },
  heading: { fontSize: 20, lineHeight: 28, fontWeight: '700' },
} as const;

export const radius = { small: 4, card: 12, round: 999 } as const;

/** Smallest side of anything that can be touched. */
export const TOUCH_SIZE = 44;

export const hairline = StyleSheet.hairlineWidth;
