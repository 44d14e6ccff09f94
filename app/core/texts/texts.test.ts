import dayjs from 'dayjs';
import { autorun } from 'mobx';
import * as device from '../../platform/deviceLocale';
import { format, installFormat } from './format';
import { I18n, LOCALE_CODE } from './I18n';

it.each([
  ['Poll ({0})', ['abc'], 'Poll (abc)'],
  ['Poll ({0})', [], 'Poll ({0})'],
  ['{1} of {0}, {1}', ['{1}', null], 'null of {1}, null'],
  ['{0} {0:day|days} {1} {1:hour|hours}', [1, 0], '1 day 0 hours'],
  ['{0} {0:Member|Members}', ['1,001'], '1,001 Members'],
  ['{0} {0:Member|Members}', ['1 / 10'], '1 / 10 Members'],
])('fills %s with %j', (text, args, expected) => {
  installFormat();
  expect(format(text, ...args)).toBe(expected);
  expect(text.format(...args)).toBe(expected);
});

it.each([
  ['день', [1, 21, 101]],
  ['дня', [2, 4, 33]],
  ['дней', [0, 5, 11, 12, 14, 111]],
])('chooses "%s" among three words for %j', (word, counts) => {
  for (const count of counts) expect(format('{0} {0:день|дня|дней}', count)).toBe(`${count} ${word}`);
});

it.each([
  ['zh-Hant-HK', 'zh_HK'],
  ['zh-HK', 'zh_TW'],
  ['zh-TW_#Hant', 'zh_TW'],
  ['zh-CN', 'en_GLOBAL'],
  ['en-US', 'en_GLOBAL'],
  ['de-AT', 'de_DE'],
  ['ko-KR', 'en_GLOBAL'],
])('a device that speaks %s starts in %s', (tag, code) => {
  jest.spyOn(device, 'deviceLanguageTag').mockReturnValue(tag);
  expect(I18n.deviceLocale).toBe(code);
});

it.each([
  // stored, code that takes effect, site path, date picker, dates
  ['en_GLOBAL', 'en_GLOBAL', '/GLOBAL/en', 'en', 'en'],
  ['en_US', 'en_US', '', 'en', 'en'],
  ['zh_HK', 'zh_HK', '/HK/zh', 'zh_TW', 'zh-tw'],
  ['es-LA', 'es_MX', '/MX/es', 'es', 'es'],
  ['ru', 'ru_RU', '/RU/ru', 'ru', 'ru'],
  ['pt-BR', 'pt_BR', '/BR/pt', 'pt', 'pt-br'],
])('switches to %s', async (stored, code, webLocale, datepickerLocale, dateLocale) => {
  expect(await I18n.switchLanguage(stored)).toBe(code);
  expect(I18n).toMatchObject({ apiLocale: code, webLocale, datepickerLocale });
  expect(dayjs.locale()).toBe(dateLocale);
});

it('has texts for every region, and English where a language lacks one', async () => {
  for (const code of Object.values(LOCALE_CODE)) {
    await I18n.switchLanguage(code);
    expect(I18n.t('btn_ok')).not.toContain('missing');
  }
  expect(await I18n.switchLanguage('')).toBeUndefined();
  expect(I18n.apiLocale).toBe('tr_TR');
  expect(I18n.t('no such.key')).toBe('[missing "tr-TR.no such.key" translation]');
  expect(I18n.t('no such.key', null, 'N/A')).toBe('N/A');
});

it('draws the label of a game again once the labels have been loaded', async () => {
  await I18n.switchLanguage('fr_CA');
  const drawn: string[] = [];
  const stop = autorun(() => drawn.push(I18n.t('lol_ranking_gold')));
  await I18n.loadGameLabels();
  stop();
  expect(drawn[0]).toBe('');
  expect(drawn.at(-1)).toMatch(/\w/);
  expect(drawn.at(-1)).not.toContain('missing');
});

it('translates the ordinary words among the labels of games', async () => {
  await I18n.switchLanguage('de_DE');
  await I18n.loadGameLabels();
  const labels = ['lol_ranking_silver', 'lol_ranking_unranked', 'codbocw_ranking_level_5', 'lol_ranking_challenger'];
  expect(labels.map((key) => I18n.t(key))).toEqual(['Silber', 'Ohne Rang', 'Level 5', 'Challenger']);
  await I18n.switchLanguage('ja_JP');
  await I18n.loadGameLabels();
  expect(labels.map((key) => I18n.t(key))).toEqual(['シルバー', 'ランクなし', 'レベル 5', 'Challenger']);
});
