import { useLocalServices } from '../../../local/testing';
import { tracker } from '../../core/analytics/tracker';
import { ServerError } from '../../core/requests/errors';
import { GlobalStore } from '../../core/stores/GlobalStore';
import { MemberService } from '../../member/MemberService';
import { type ConvertGemParams, ConvertGemViewModel } from './ConvertGemViewModel';

const local = useLocalServices();
const CONVERT = '/api/estore/verozuz/purchase';
const close = jest.fn();
const purses = async () => [
  (await MemberService.queryVediDados()).balance,
  (await MemberService.queryVeroZuzs()).balance,
];

beforeEach(() => {
  close.mockClear();
  while (GlobalStore.prompts.length > 0) GlobalStore.shiftPrompt();
  local.signIn('kestrel');
});

const open = (params: ConvertGemParams = { coins: 40 }) => new ConvertGemViewModel(params, close);

it.each<[ConvertGemParams['coins'], number, number, boolean]>([
  [40, 7.4, 7, false],
  [40, 99, 40, false],
  [1, 0, 1, false],
  [2.9, 3, 2, false],
  [0, 5, 1, true],
  [undefined, 5, 1, true],
])('of %s coins, %s on the slider is %s', (coins, value, expected, isDisabled) => {
  const page = open({ coins });
  page.onSliderValueChange(value);
  expect([page.costCoin, page.verozuz, page.disabled]).toEqual([expected, 200 * expected, isDisabled]);
});

it.each<[unknown, number]>([
  [1250.7, 1250],
  ['1250', 0],
])('converts once for two taps, and reports the gems from %s on', async (veroZuzs, before) => {
  const report = jest.spyOn(tracker, 'exchangeVediDado2VeroZuz');
  const onActivityResult = jest.fn();
  const page = open({ coins: 40, onActivityResult, trackInfo: { veroZuzs } });
  page.onSliderValueChange(7);
  page.onSubmit();
  await Promise.all([page.onConvertConfirm(), page.onConvertConfirm()]);
  expect(await purses()).toEqual([33, 1250 + 1400]);
  expect(report.mock.calls).toEqual([[before, before + 1400]]);
  expect([page.showConfirm, close.mock.calls.length]).toEqual([false, 1]);
  page.onGoBack();
  expect(onActivityResult.mock.calls).toEqual([[true]]);
  report.mockRestore();
});

it('stays open with its cost when the server refuses', async () => {
  const onActivityResult = jest.fn();
  const page = open({ coins: 50, onActivityResult });
  page.onSliderValueChange(50);
  await page.onConvertConfirm();
  expect(GlobalStore.prompts[0]?.message).toContain('E1006');
  expect([page.costCoin, close.mock.calls.length, await purses()]).toEqual([50, 0, [40, 1250]]);
  page.onGoBack();
  expect(onActivityResult.mock.calls).toEqual([[false]]);
});

it.each([
  ['empty', 40],
  ['cut', undefined], // A purse without a figure doesn't say that anything was spent.
] as const)('converts nothing when the answer is %s and the purse says %s', async (answer, balance) => {
  const page = open();
  local.fault({ answer, path: CONVERT });
  const purse = jest
    .spyOn(MemberService, 'queryVediDados')
    .mockResolvedValueOnce({ balance: 40 })
    .mockResolvedValueOnce({ balance: balance as number });
  await page.onConvertConfirm();
  purse.mockRestore();
  expect([page.success, GlobalStore.prompts.length, close.mock.calls.length]).toEqual([false, 1, 0]);
});

it('has what the server converted before it got into trouble', async () => {
  const page = open();
  const convert = MemberService.convertToVeroZuzs;
  const trouble = jest.spyOn(MemberService, 'convertToVeroZuzs').mockImplementationOnce(async (coins) => {
    await convert(coins);
    throw new ServerError('server error', 'S9980');
  });
  await page.onConvertConfirm();
  trouble.mockRestore();
  expect([page.success, GlobalStore.prompts.length, await purses()]).toEqual([true, 0, [39, 1450]]);
});

it('never pays twice when answers get lost and the member tries again', async () => {
  const page = open();
  page.onSliderValueChange(3);
  local.fault({ answer: 'lost', path: CONVERT });
  const ask = MemberService.queryVediDados;
  // The line breaks with the answer, so the purse can't be asked either.
  const purse = jest
    .spyOn(MemberService, 'queryVediDados')
    .mockImplementationOnce(ask)
    .mockRejectedValueOnce(new Error());
  await page.onConvertConfirm();
  purse.mockRestore();
  expect([GlobalStore.prompts.length, close.mock.calls.length]).toEqual([1, 0]);
  page.onSliderValueChange(5);
  await page.onConvertConfirm();
  expect([page.costCoin, close.mock.calls.length, local.calls(CONVERT).length]).toEqual([3, 1, 1]);
  expect(await purses()).toEqual([37, 1250 + 600]);

  const other = open();
  local.fault({ answer: 'lost', path: CONVERT });
  await other.onConvertConfirm();
  expect([close.mock.calls.length, await purses()]).toEqual([2, [36, 1250 + 800]]);
});
