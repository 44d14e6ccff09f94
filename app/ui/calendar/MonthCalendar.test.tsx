import { fireEvent, render, screen } from '@testing-library/react-native';
import { I18n } from '../../core/texts/I18n';
import { MonthCalendar } from './MonthCalendar';

it('ends ten years away: its list has no further month to go to', () => {
  const steps = { onPrevious: jest.fn(), onNext: jest.fn() };
  const texts = { monthNames: Array(12).fill('month'), dayNames: [], markedDates: {}, markLabel: '' };
  const draw = (current: string) => (
    <MonthCalendar {...{ current, ...steps, ...texts }} onDayPress={() => {}} onVisibleMonthsChange={() => {}} />
  );
  const tapBoth = () => {
    for (const name of ['a11y_previous_month', 'a11y_next_month']) fireEvent.press(screen.getByLabelText(I18n.t(name)));
    return [steps.onPrevious.mock.calls.length, steps.onNext.mock.calls.length];
  };
  render(draw('2026-12-24'));
  expect(tapBoth()).toEqual([1, 1]);
  screen.rerender(draw('2016-12-01'));
  expect(tapBoth()).toEqual([1, 2]);
  screen.rerender(draw('2036-12-01'));
  expect(tapBoth()).toEqual([2, 2]);
});
