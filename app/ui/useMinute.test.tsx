import { act, render, screen } from '@testing-library/react-native';
import { timeAgo } from '../core/utils/dates';
import { Text } from './Text';
import { useMinute } from './useMinute';

function Age({ since }: { since: number }) {
  useMinute();
  return <Text>{timeAgo(since)}</Text>;
}

it('what says how long ago something was goes on, with one timer for all that is shown', () => {
  jest.useFakeTimers({ now: new Date(2027, 0, 1) });
  const timers = jest.getTimerCount();
  const since = Date.now();
  const page = render(
    <>
      <Age since={since} />
      <Age since={since} />
    </>,
  );
  expect([screen.getAllByText('a few seconds ago').length, jest.getTimerCount()]).toEqual([2, timers + 1]);
  act(() => jest.advanceTimersByTime(10 * 60_000));
  expect(screen.getAllByText('10 minutes ago')).toHaveLength(2);
  page.unmount();
  expect(jest.getTimerCount()).toBe(timers);
  jest.useRealTimers();
});
