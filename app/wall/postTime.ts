import dayjs from 'dayjs';
import { date2YYYYMMDD } from '../core/utils/dates';

/** When a post or a comment was written: how long ago, and the date for what is from before today. */
export function postTime(createTime: string): string {
  const time = dayjs(createTime);
  if (!time.isValid()) return '';
  // A phone's clock may be a little behind: nothing was written in the future.
  const now = dayjs();
  return time.isBefore(now.startOf('day'))
    ? date2YYYYMMDD(createTime, '/')
    : (time.isAfter(now) ? now : time).from(now);
}
