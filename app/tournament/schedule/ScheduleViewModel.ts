import dayjs, { type Dayjs } from 'dayjs';
import { action, computed, observableRef } from 'mobx';
import { ScreenTracker } from '../../core/analytics/ScreenTracker';
import { AppManager } from '../../core/app/AppManager';
import { PagedList } from '../../core/lists/PagedList';
import { Reading } from '../../core/lists/Reading';
import { openPage } from '../../core/navigation/openPage';
import { APP_STACK } from '../../core/navigation/routeKeys';
import { localYYYYMMddHHmm2utcYYYYMMddHHmm } from '../../core/utils/dates';
import { MemberService } from '../../member/MemberService';
import type { MemberEvent } from '../../member/profiles/MemberEvent';
import type { DayMarking } from '../../ui/calendar/MonthCalendar';
import { EVENT_TYPE, ScheduleEvent } from './ScheduleEvent';

const toISO = (date: Dayjs) => date.format('YYYY-MM-DD');
const DOT = { marked: true, dotColor: 'rgb(126, 126, 134)' };
/** So far the loaded days reach into the months before and after. */
const MARGIN_DAYS = 7;

/** The member's events: those of the month on show, and those that are due. */
export class ScheduleViewModel {
  readonly today = dayjs();
  /** The day that was pressed last; its month is on show. */
  @observableRef accessor targetDay: Dayjs = this.today;
  /** Those around the month on show. */
  private readonly historical = new Reading<readonly ScheduleEvent[]>([], async () => {
    const start = this.targetDay.startOf('month').subtract(MARGIN_DAYS, 'day');
    const end = this.targetDay.endOf('month').add(MARGIN_DAYS, 'day');
    return toEvents(await MemberService.queryHistoricalEvents(toUTC(start), toUTC(end)));
  });
  /** Those that are due. The month on show is read with them, so that who tries again gets both. */
  readonly recentList = new PagedList<ScheduleEvent>(async () => {
    const [recent] = await Promise.all([MemberService.queryRecentEvents(), this.historical.readOrFail()]);
    return { rows: toEvents(recent), pages: 1 };
  });
  private _initial = true;

  get todayISODate(): string {
    return toISO(this.today);
  }

  get targetISODate(): string {
    return toISO(this.targetDay);
  }

  get _historicalEvents(): readonly ScheduleEvent[] {
    return this.historical.value;
  }

  get recentEvents(): readonly ScheduleEvent[] {
    return this.recentList.rows;
  }

  @computed get _events(): readonly ScheduleEvent[] {
    const all = [...this._historicalEvents, ...this.recentEvents];
    return [...new Map(all.map((event) => [event.id, event])).values()];
  }

  @computed get markedDates(): Readonly<Record<string, DayMarking>> {
    const marks: Record<string, DayMarking> = {};
    for (const { ISODate } of this._events) marks[ISODate] = DOT;
    marks[this.todayISODate] = { ...marks[this.todayISODate], selected: true };
    return marks;
  }

  get eventsOnTargetDay(): ScheduleEvent[] {
    return this._events.filter(({ ISODate }) => ISODate === this.targetISODate);
  }

  onEnter = () => {
    ScreenTracker.send();
    if (!this._initial) return;
    this._initial = false;
    return this.recentList.start();
  };

  @action prevMonth = () => {
    this.targetDay = this.targetDay.subtract(1, 'month');
  };

  @action nextMonth = () => {
    this.targetDay = this.targetDay.add(1, 'month');
  };

  /** What the calendar tells of its first month comes before the page is entered, which loads that month itself. */
  @action onVisibleMonthsChange = ([month]: readonly { dateString: string }[]) => {
    if (!month?.dateString || this._initial) return;
    this.targetDay = dayjs(month.dateString);
    return AppManager.whileBusy(this.historical.readOrFail);
  };

  @action onDayPress = ({ dateString }: { dateString: string }) => {
    this.targetDay = dayjs(dateString);
    const eventslist = this.eventsOnTargetDay;
    if (eventslist.length === 0) return;
    ScreenTracker.send(dateString);
    openPage(APP_STACK.Events, { eventslist });
  };
}

const toUTC = (date: Dayjs) => localYYYYMMddHHmm2utcYYYYMMddHHmm(date.valueOf());

const toEvents = (events: readonly MemberEvent[]) =>
  events
    .filter(({ type }) => type === EVENT_TYPE.COURSE || type === EVENT_TYPE.T8T)
    .map((event) => new ScheduleEvent(event));
