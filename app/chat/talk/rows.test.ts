import dayjs from 'dayjs';
import { ChatMessage } from '../ChatRecords';
import { type MessageParent, MessageViewModel } from './MessageViewModel';
import { DisplayType, TalkTipViewModel, TIP_TYPE } from './TalkTipViewModel';

const rowOf = (fields: Partial<ChatMessage>) =>
  new MessageViewModel(new ChatMessage({ id: 1, messageType: 'user', ...fields }), {} as MessageParent);

it.each([
  ['2026-05-20T10:00', null, '10:00'],
  ['2026-05-19T23:30', null, 'Tue, 23:30'],
  ['2026-04-10T08:05', null, '04/10 08:05'],
  ['2025-12-31T08:05', null, '2025/12/31 08:05'],
  ['2025-12-31T08:05', '2026-05-20T11:11', '11:11'],
])('what was said at %s and changed at %s shows "%s"', (created, updated, expected) => {
  const row = rowOf({ createdAt: new Date(created), updatedAt: updated ? new Date(updated) : null });
  expect(row.getTimestamp(dayjs('2026-05-20T12:00'))).toBe(expected);
});

it.each([
  ['', 'text'],
  ['text', 'text'],
  ['sticker', 'sticker'],
  ['file', null],
])('a message of the type "%s" is drawn as %s', (customType, expected) => {
  const row = rowOf({ customType, message: 'hello' });
  expect(row.type).toBe(expected);
  expect(row.msg.message).toBe(expected ? 'hello' : '不支援的訊息格式');
});

it('tips take turns, fade in the end, and one added during a fade stays', () => {
  jest.useFakeTimers();
  const fades: boolean[] = [];
  const tips = new TalkTipViewModel({ fadeOut: (force) => fades.push(force) });
  const tip = (text: string) => ({ type: TIP_TYPE.FreePoint, text });
  tips.addTips(DisplayType.FadeOut, [tip('one'), tip('two')]);
  expect(tips.tip?.text).toBe('one');
  jest.advanceTimersByTime(3000);
  expect(tips.tip?.text).toBe('two');
  expect(fades).toEqual([]);
  jest.advanceTimersByTime(3000);
  expect(fades).toEqual([false]);

  const faded = tips.tip;
  tips.addTip(DisplayType.Stay, { type: TIP_TYPE.AskToUse, text: 'stays' });
  tips.onFadeOutCallback(true, false, faded);
  expect(tips.tip?.text).toBe('stays');
  jest.advanceTimersByTime(9000);
  expect(tips.tip?.text).toBe('stays');
  tips.removeTips(TIP_TYPE.AskToUse);
  tips.onFadeOutCallback(true, true);
  expect(tips.tip).toBeNull();
  tips.dispose();
  jest.useRealTimers();
});
