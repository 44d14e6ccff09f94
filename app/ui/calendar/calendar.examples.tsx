import * as React from 'react';
import { I18n } from '../../core/texts/I18n';
import { MonthCalendar } from './MonthCalendar';

const MONTHS = ['jan', 'feb', 'mar', 'apr', 'may', 'jun', 'jul', 'aug', 'sep', 'oct', 'nov', 'dec'];
const DAYS = ['sun', 'mon', 'tue', 'wed', 'thu', 'fri', 'sat'];
const DOT = { marked: true, dotColor: 'rgb(126, 126, 134)' };

function Calendar() {
  const [month, setMonth] = React.useState(9);
  const shown = `2026-${String(month).padStart(2, '0')}-01`;
  return (
    <MonthCalendar
      current={shown}
      monthNames={MONTHS.map((name) => I18n.t(`me_schedule_month_${name}`))}
      dayNames={DAYS.map((name) => I18n.t(`me_schedule_day_${name}`))}
      markedDates={{ '2026-09-03': DOT, '2026-09-23': { ...DOT, selected: true } }}
      markLabel={I18n.t('me_menu_event')}
      onDayPress={() => {}}
      onVisibleMonthsChange={([first]) => setMonth(Number(first?.dateString.slice(5, 7)))}
      onPrevious={() => setMonth(month - 1)}
      onNext={() => setMonth(month + 1)}
    />
  );
}

export default [{ name: 'A month with marked days', wide: true, render: () => <Calendar /> }];
