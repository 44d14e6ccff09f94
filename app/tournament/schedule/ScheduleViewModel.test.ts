import { useLocalServices } from '../../../local/testing';
import { ScreenTracker } from '../../core/analytics/ScreenTracker';
import { NavigationManager } from '../../core/navigation/NavigationManager';
import { GlobalStore } from '../../core/stores/GlobalStore';
import type { ScheduleEvent } from './ScheduleEvent';
import { ScheduleViewModel } from './ScheduleViewModel';

const local = useLocalServices();
const HISTORY = '/api/v2/member/event-history-list';
const RECENT = '/api/v2/member/event-recent-list';
const navigate = jest.spyOn(NavigationManager, 'navigate').mockImplementation(() => {});
jest.spyOn(ScreenTracker, 'send').mockResolvedValue();

const event = (eventAt: Date, name: string, type = 't8t', code = 'ongoing') => ({
  event_at: eventAt.toISOString(),
  event_type: type,
  event_code: code,
  event_name: name,
  display_avatar: { type: type === 't8t' ? 'club' : 'member', id: 1, url_key: 'who', name: 'Who' },
  data: type === 'course' ? null : JSON.stringify({ event_serial: name }),
});

it('marks the days on which the member has something, and opens them', async () => {
  local.signIn();
  const now = new Date();
  const [year, month] = [now.getFullYear(), now.getMonth()];
  const events = [
    event(new Date(year, month, 15, 0, 5), 'After midnight'),
    event(new Date(year, month, 15, 23, 55), 'Before midnight', 'course', 'unheard of'),
    event(new Date(year, month, 16, 0, 0), 'At midnight'),
    event(new Date(year, month, 17), 'Something else', 'party'),
  ];
  const schedule = new ScheduleViewModel();
  // What the calendar says of its first month comes too early to load anything.
  schedule.onVisibleMonthsChange([{ dateString: schedule.todayISODate }]);
  expect(local.calls(HISTORY)).toEqual([]);
  local.fault({ answer: 'odd', body: { events }, path: HISTORY });
  const undated = { ...events[0], event_at: undefined };
  local.fault({ answer: 'odd', body: { events: [events[0], undated] }, path: RECENT });
  await schedule.onEnter();
  expect(schedule.recentEvents[1]?.eventAt).toBe('');

  const day = (date: number) => `${schedule.todayISODate.slice(0, 8)}${date}`;
  expect(schedule.markedDates[day(15)]).toMatchObject({ marked: true });
  expect(schedule.markedDates[day(17)]?.marked).toBeUndefined();
  expect(schedule.markedDates[schedule.todayISODate]).toMatchObject({ selected: true });
  schedule.onDayPress({ dateString: day(17) });
  expect(navigate).not.toHaveBeenCalled();
  schedule.onDayPress({ dateString: day(15) });
  const [, , params] = navigate.mock.lastCall ?? [];
  const eventslist = (params as unknown as { eventslist?: ScheduleEvent[] })?.eventslist ?? [];
  expect(eventslist.map(({ name, type, status }) => [name, type, status])).toEqual([
    ['After midnight', 'Tournament', 'Ongoing'],
    ['Before midnight', 'Course', 'Unknown'],
  ]);
  expect(eventslist[0]?.eventAt).toMatch(/15 00:05 AM$/);
});

it('says that it could not be loaded, brings everything at the next try, and leaves out one bad event alone', async () => {
  local.signIn();
  const warn = jest.spyOn(console, 'warn').mockImplementation(() => {});
  const now = new Date();
  const events = [event(now, 'one'), { ...event(now, 'two'), display_avatar: null }, event(now, 'three')];
  for (const failing of [HISTORY, RECENT]) {
    for (const path of [HISTORY, RECENT]) local.fault({ answer: 'odd', body: { events }, path, times: 0 });
    local.fault({ answer: 'error', path: failing });
    const schedule = new ScheduleViewModel();
    await schedule.onEnter();
    expect([schedule.recentEvents, schedule.recentList.failure]).toEqual([[], expect.any(Error)]);
    await schedule.recentList.restart();
    expect(schedule.eventsOnTargetDay.map(({ name }) => name)).toEqual(['one', 'three']);
  }
  warn.mockRestore();

  const schedule = new ScheduleViewModel();
  await schedule.onEnter();
  local.fault({ answer: 'error', path: HISTORY });
  await schedule.onVisibleMonthsChange([{ dateString: '2027-04-01' }]);
  expect(GlobalStore.prompts).toHaveLength(1);
});

it('loads a month with a week at either end, and shows the one that the member went on to', async () => {
  local.signIn();
  const schedule = new ScheduleViewModel();
  await schedule.onEnter();
  const inMonth = (month: number) => event(new Date(2027, month, 10), `month ${month}`);
  local.fault({ answer: 'odd', body: { events: [inMonth(3)] }, path: HISTORY });
  local.fault({ answer: 'late', ms: 100, path: HISTORY });
  const former = schedule.onVisibleMonthsChange([{ dateString: '2027-03-01' }]);
  await new Promise((resolve) => setTimeout(resolve, 30));
  await schedule.onVisibleMonthsChange([{ dateString: '2027-04-01' }]);
  await former;
  expect(schedule._historicalEvents.map(({ name }) => name)).toEqual(['month 3']);
  const utc = (...date: [number, number, number, number, number]) =>
    new Date(...date).toISOString().replace(/\D/g, '').slice(0, 12);
  expect(local.calls(HISTORY)[1]?.body).toEqual({
    event_type: 'all',
    filter_start_at: utc(2027, 1, 22, 0, 0),
    filter_end_at: utc(2027, 3, 7, 23, 59),
  });
});
