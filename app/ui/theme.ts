import { StyleSheet } from 'react-native';

/** The look of prompts, dialogs and themed widgets. */
export const Theme = { Light: 'light', Dark: 'dark' } as const;
export type Theme = (typeof Theme)[keyof typeof Theme];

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
  /** The spinner on light ground; on dark ground it takes the text's colour. */
  busy: 'rgb(52, 76, 168)',
  /** Laid over the bar colour, it lifts a row from the page; the line ends it. */
  rowOverlay: 'rgba(171, 173, 184, 0.06)',
  rowLine: 'rgba(171, 173, 184, 0.25)',
  menu: 'rgb(44, 42, 62)',
  star: 'rgb(255, 201, 120)',
  /** Unfilled part of progress bars. */
  track: 'rgba(210, 213, 255, 0.22)',
  hashTag: 'rgb(96, 165, 250)',
  online: 'rgb(61, 214, 140)',
  offline: 'rgb(121, 124, 137)',
  warning: 'rgb(255, 184, 77)',
  /** Counts on tabs and icons. */
  badge: 'rgb(226, 29, 94)',
  /** Search boxes and chips. */
  field: 'rgba(171, 173, 184, 0.2)',
  /** Form rows. */
  tint: 'rgba(105, 102, 120, 0.15)',
  /** Hints in empty fields. */
  placeholder: 'rgba(255, 255, 255, 0.5)',
  /** Switches that are on. */
  switchOn: '#5049f4',
  switchOff: '#19191c',
  /** The dim layer behind cards and dialogs. */
  mask: 'rgba(0, 0, 0, 0.5)',
  /** The same behind popup and modal cards. */
  cardMask: 'rgba(0, 0, 0, 0.4)',
} as const;

/** Widgets that can stand on white take their text and frame from here. */
export const lightColor = {
  card: 'rgb(255, 255, 255)',
  text: 'rgb(0, 0, 0)',
  textSecondary: 'rgb(74, 76, 88)',
  border: 'rgb(121, 124, 137)',
  link: 'rgb(74, 64, 224)',
} as const;

/** The accent as a surface, left to right: filled buttons, progress, the open tab. */
export const gradient = ['rgb(94, 85, 255)', 'rgb(158, 64, 240)'] as const;

export const space = { xs: 4, s: 8, m: 12, l: 16, xl: 24, xxl: 32 } as const;

export const type = {
  small: { fontSize: 12, lineHeight: 16 },
  body: { fontSize: 14, lineHeight: 20 },
  title: { fontSize: 16, lineHeight: 22, fontWeight: '600' },
  heading: { fontSize: 20, lineHeight: 28, fontWeight: '700' },
} as const;

export const radius = { small: 4, card: 12, round: 999 } as const;

/** For fields whose frame or caret shows the focus: the browser would draw a ring of its own around it. */
export const noFocusRing = { outlineStyle: 'solid', outlineWidth: 0 } as const;

/** Opacity of something touchable while it is pressed. */
export const PRESSED_OPACITY = 0.6;

/** Smallest side of anything that can be touched. */
export const TOUCH_SIZE = 44;

/** Height of the bar at the top of a page. */
export const NAV_BAR_HEIGHT = 44;

export const hairline = StyleSheet.hairlineWidth;
