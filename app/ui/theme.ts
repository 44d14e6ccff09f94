import { Platform, StyleSheet } from 'react-native';

/** The look of prompts, dialogs and themed widgets. */
export const Theme = { Light: 'light', Dark: 'dark' } as const;
export type Theme = (typeof Theme)[keyof typeof Theme];

/**
 * A dark hall and one light: the violet to ice blue of the mark, on whatever matters now. Widgets take every colour, space and
 * type size from here. Each colour has one meaning, so none is borrowed for its looks.
 */
export const color = {
  /** Every page, every list's content, the gaps between cards. */
  page: 'rgb(0, 0, 7)',
  /** Top bars, tabs, rows, forms, the inside of a framed card. */
  bar: 'rgb(6, 0, 30)',
  /** Cards of a feed, edge to edge, with `litEdge` along the top. */
  post: 'rgb(8, 0, 27)',
  /** Boxes, small cards, search fields and square icon buttons on one of the three above. Never raised on raised. */
  raised: 'rgb(25, 19, 56)',
  /** Shows where a list is pulled down. */
  list: 'rgb(0, 26, 43)',
  /** The main tab bar. */
  tabBar: 'rgb(30, 25, 52)',
  /** What opens over a page (dialogs, sheets, trays, toasts), with `light` over it; the fallback of blurred backgrounds. */
  card: 'rgb(30, 30, 30)',
  text: 'rgb(255, 255, 255)',
  textSecondary: 'rgb(171, 173, 184)',
  /** Outlined buttons, the action sheet and "More". */
  accent: 'rgb(210, 213, 255)',
  /** Mentions and lines that lead on. */
  link: 'rgb(167, 157, 255)',
  /** Hashtags and addresses. */
  hashTag: 'rgb(96, 165, 250)',
  /** The mark of official accounts. */
  official: 'rgb(69, 200, 255)',
  /** The ground of a topic. */
  ribbon: 'rgb(36, 28, 98)',
  /** Frame of the tab strip. */
  tabAccent: 'rgb(94, 85, 255)',
  /** Titles of the tabs that are not open: the frame's colour, as light as a text has to be. */
  tabTitle: 'rgb(112, 104, 255)',
  disabled: 'rgb(105, 102, 120)',
  /** Lines between rows. */
  divider: 'rgba(105, 102, 120, 0.2)',
  /** Lost, wrong, unread. */
  error: 'rgb(252, 40, 114)',
  /** The same as a text on `card`, whose `light` would leave it too dark. */
  errorOnCard: 'rgb(255, 100, 152)',
  /** Search matches. */
  highlight: '#00fffc',
  /** The spinner on light ground; on dark ground it takes the text's colour. */
  busy: 'rgb(52, 76, 168)',
  /** Laid over the bar colour, it lifts a row from the page; the line ends it. */
  rowOverlay: 'rgba(171, 173, 184, 0.06)',
  rowLine: 'rgba(185, 180, 255, 0.12)',
  /** A row that is still unread in the inbox or among the notifications. */
  unread: 'rgb(35, 30, 56)',
  menu: 'rgb(40, 33, 74)',
  /** First place, leader, highlight. */
  star: 'rgb(255, 201, 120)',
  /** What a member has experienced: its bar, its star and reward pictures, nothing else. */
  experience: 'rgb(255, 199, 236)',
  /** Unfilled part of progress bars. */
  track: 'rgba(210, 213, 255, 0.22)',
  /** Here, won, checked. */
  online: 'rgb(15, 228, 152)',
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
  /** Behind text that is selected in a field, on Android. */
  selected: 'rgba(210, 213, 255, 0.3)',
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

/** The accent as a surface, left to right: the one thing to do, progress, the open tab, what is ticked. */
export const gradient = ['rgb(94, 85, 255)', 'rgb(158, 64, 240)'] as const;

/** Lies over the ground of whatever opens over a page, downwards: it makes the grounds of cards, sheets and trays one family. */
export const light = ['rgba(94, 85, 255, 0.26)', 'rgba(94, 85, 255, 0.12)'] as const;

/** A line of light, left to right: ends a top bar, begins a post and whatever opens over a page. */
export const litEdge = ['rgba(158, 148, 255, 0.7)', 'rgba(94, 85, 255, 0.22)', 'rgba(94, 85, 255, 0)'] as const;

/** Frames of cards, from the top left to the bottom right: the one that matters in a list, and all others. */
export const frameLit = ['rgba(217, 224, 255, 0.75)', 'rgba(94, 85, 255, 0.55)', 'rgba(69, 227, 255, 0.35)'] as const;
export const frameRest = ['rgba(158, 148, 255, 0.34)', 'rgba(94, 85, 255, 0.16)', 'rgba(94, 85, 255, 0.1)'] as const;

/** The light behind a name under a cover, left to right. */
export const nameLight = ['rgba(94, 85, 255, 0.42)', 'rgba(94, 85, 255, 0.08)'] as const;
export const nameLightFeatured = ['rgba(94, 85, 255, 0.72)', 'rgba(69, 200, 255, 0.3)'] as const;

/** The shadow of what can be claimed or won. */
export const glow = '0 0 18px 1px rgba(126, 90, 255, 0.75)';

export const space = { xs: 4, s: 8, m: 12, l: 16, xl: 24, xxl: 32 } as const;

/**
 * The display face, for names of pages, headings and counts; never for sentences, buttons, tabs, names in rows or what is typed.
 * A browser takes the letters that it lacks from the second family, a phone from its own font.
 */
export const display = {
  fontFamily: Platform.OS === 'web' ? 'Unbounded-SemiBold, System' : 'Unbounded-SemiBold',
  fontWeight: '600',
} as const;

export const type = {
  small: { fontSize: 12, lineHeight: 16 },
  body: { fontSize: 14, lineHeight: 20 },
  /** Names in rows and posts. */
  title: { fontSize: 16, lineHeight: 22, fontWeight: '600' },
  /** Titles of pages, values in statistics. */
  figure: { ...display, fontSize: 15, lineHeight: 22, letterSpacing: -0.2 },
  /** Blocks of a feed, dialogs, a club's name on its card. */
  section: { ...display, fontSize: 16, lineHeight: 22, letterSpacing: -0.2 },
  /** Counters. */
  score: { ...display, fontSize: 18, lineHeight: 24, letterSpacing: -0.2 },
  /** Sections of a page. */
  heading: { ...display, fontSize: 20, lineHeight: 26, letterSpacing: -0.4 },
  /** Whoever the page is about. */
  name: { ...display, fontSize: 24, lineHeight: 30, letterSpacing: -0.4 },
} as const;

export const radius = {
  small: 4,
  /** Boxes, pictures in them, icon buttons. */
  box: 8,
  /** Small cards. */
  card: 12,
  round: 999,
} as const;

/** For fields whose frame or caret shows the focus: the browser would draw a ring of its own around it. */
export const noFocusRing = { outlineStyle: 'solid', outlineWidth: 0 } as const;

/** Opacity of something touchable while it is pressed. */
export const PRESSED_OPACITY = 0.6;

/** Smallest side of anything that can be touched. */
export const TOUCH_SIZE = 44;

/** Height of the bar at the top of a page. */
export const NAV_BAR_HEIGHT = 44;

export const hairline = StyleSheet.hairlineWidth;
