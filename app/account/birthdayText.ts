import { I18n } from '../core/texts/I18n';

const MONTHS = ['jan', 'feb', 'mar', 'apr', 'may', 'jun', 'jul', 'aug', 'sep', 'oct', 'nov', 'dec'];

/** A birthday as members read it, such as "March, 05, 1999" for 19990305. Written in another way it stays as it is. */
export function birthdayText(birthday: string): string {
  const month = MONTHS[Number(birthday.slice(4, 6)) - 1];
  if (!month || !/^\d{8}$/.test(birthday)) return birthday;
  return [I18n.t(`me_schedule_month_${month}`), birthday.slice(6, 8), birthday.slice(0, 4)].join(', ');
}
