import type { CalendarListProps } from 'react-native-calendars';

export interface MonthCalendarProps extends Omit<CalendarListProps, 'horizontal' | 'pagingEnabled' | 'staticHeader'> {
  /** Twelve names, January first. */
  monthNames: readonly string[];
  /** Seven short names, Sunday first. */
  dayNames: readonly string[];
}

/**
 * Months side by side, one for each page, moved by swiping or by the arrows. Days travel as "2026-12-31". Everything else
 * is the library's own: `current`, `markedDates`, `onDayPress`, `onVisibleMonthsChange`, `theme`.
 */
export function MonthCalendar({ monthNames, dayNames, ...props }: MonthCalendarProps) {
  const { CalendarList, LocaleConfig } = require('react-native-calendars') as typeof import('react-native-calendars');
  LocaleConfig.locales.app = { monthNames, dayNamesShort: dayNames, monthNamesShort: monthNames, dayNames, today: '' };
  LocaleConfig.defaultLocale = 'app';
  return <CalendarList testID="calendar" {...props} horizontal pagingEnabled staticHeader />;
}
