import { serverNow } from '../core/requests/transfer';
import { readTime } from '../core/utils/dates';

/** For so long, a server's lists may lack what it has taken. */
const LONGEST_LAG = 60_000;

interface Written {
  id: number | string;
  isAuthor?: boolean;
  createTime?: string;
}

/** The member wrote it a moment ago. It stays where they see it: nobody may think that it got lost, and write it again. */
export const isJustWritten = ({ isAuthor, createTime }: Written): boolean =>
  !!isAuthor && serverNow() - readTime(createTime).getTime() < LONGEST_LAG;

/** What stays of a list that was read anew, since the answer doesn't have it yet. */
export function notYetListed<Row extends Written>(shown: readonly Row[], read: readonly Row[]): readonly Row[] {
  const listed = new Set(read.map(({ id }) => String(id)));
  return shown.filter((row) => isJustWritten(row) && !listed.has(String(row.id)));
}
