import { showUserCard } from '../core/navigation/commonPages';
import type { DataMap } from '../core/requests/HttpRequest';
import { I18n } from '../core/texts/I18n';
import { utcYYYYMMddHHmm2Date, writeDate } from '../core/utils/dates';
import { ActionRunner } from './ActionRunner';
import { ACTION, type ActionName } from './categories';
import { NotificationService, type NotificationText, readData } from './NotificationService';

/** A run of a notification's text. A name stands out, and opens what it names. */
export interface NotificationRun {
  /** The placeholder that it fills; none for the words around it. */
  key?: string;
  text: string;
  isName?: boolean;
  open?: () => unknown;
}

const PLACEHOLDER = /%\{(\w+)\}/;

/** The text in the member's language, whose order decides where the names stand. */
export function notificationRuns(item: NotificationText): NotificationRun[] {
  const data = readData(item.data);
  const parts = NotificationService.getSrcMessage(item)?.split(PLACEHOLDER) ?? [];
  // Words and placeholders take turns.
  return parts
    .map((part, at): NotificationRun => (at % 2 === 0 ? { text: part } : { ...valueRun(part, data), key: part }))
    .filter(({ text }) => text !== '');
}

function valueRun(key: string, data: DataMap): NotificationRun {
  const shown = data[key] ?? '';
  const text = FORMATS[key]?.(shown) ?? String(shown);
  const [target, open] = NAMES[key] ?? [];
  if (!target || !open) return { text };
  const whose = data[target];
  return { text, isName: true, open: whose == null ? undefined : () => open(String(whose)) };
}

const opens = (name: ActionName, key: string) => (value: string) =>
  ActionRunner.run({ name, params: { data: { [key]: value } } });
const openTeam = opens(ACTION.TeamPage, 'team_url_key');
const openMember = (username: string) => showUserCard(username);

/** What is a name, and the entry of the data that says whose. */
const NAMES: Readonly<Record<string, [target: string, open: (target: string) => unknown]>> = {
  username: ['username', openMember],
  sender_username: ['sender_username', openMember],
  username_author: ['username_author', openMember],
  nickname: ['username', openMember],
  team_name: ['team_url_key', openTeam],
  oppo_team_name: ['oppo_team_url_key', openTeam],
  club_name: ['club_url_key', opens(ACTION.ClubPage, 'club_url_key')],
  t8t_name: ['t8t_serial', opens(ACTION.SingleTournament, 't8t_serial')],
};

/** Each gives null for what it can't read: it then stands as the server sent it. */
const FORMATS: Readonly<Record<string, (value: unknown) => string | null>> = {
  team_role: (role) => {
    if (role === 'Leader' || role === 'leader') return I18n.t('team_leader');
    return role === 'Co_leader' || role === 'co-leader' ? I18n.t('team_coleader') : null;
  },
  scrim_time: (time) => localTime(time as string | number),
  // Up to the minute, in UTC.
  t8t_event_ts: (time) => localTime(`${time}:00.000Z`),
  t8t_match_ts: (time) => localTime(`${time}:00.000Z`),
  booking_date: (times) => (Array.isArray(times) ? localTime(utcYYYYMMddHHmm2Date(String(times[0]))) : null),
};

const localTime = (time: string | number | Date) => writeDate(time) || null;
