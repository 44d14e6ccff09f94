import { useLocalServices } from '../../../local/testing';
import { ScreenTracker } from '../../core/analytics/ScreenTracker';
import { GlobalStore } from '../../core/stores/GlobalStore';
import { MemberService } from '../../member/MemberService';
import { LevelRewardsViewModel } from './LevelRewardsViewModel';

const local = useLocalServices();
const report = jest.spyOn(ScreenTracker, 'send').mockResolvedValue();
const CLAIM = '/api/v2/member/pass/acquire-single-reward';

async function open() {
  local.signIn('kestrel');
  await MemberService.getBattlePassPersonalInfo();
  const { commonRewards } = await MemberService.getBattlePassBasicInfo();
  const page = new LevelRewardsViewModel(commonRewards.slice(0, 10));
  const at = (level: number) => page.rewards[level - 1];
  return { page, at };
}

it('shows levels in rows of three: taken, to claim, and not yet reached', async () => {
  const { page } = await open();
  const states = page.groupRewards.map((row) =>
    row.map(({ level, isClaimable, hasRewardAcquired }) => [level, hasRewardAcquired, isClaimable]),
  );
  expect(states.map((row) => row.length)).toEqual([3, 3, 3, 1]);
  expect(states.flat().filter(([, isTaken]) => isTaken).length).toBe(5);
  expect(states.flat().filter(([, , isClaimable]) => isClaimable)).toEqual([
    [6, false, true],
    [7, false, true],
  ]);
  expect(page.keyExtractor(page.groupRewards[1])).toBe('4,5,6');
});

it('shows a level that gives nothing without asking for its texts', async () => {
  local.signIn('kestrel');
  const page = new LevelRewardsViewModel([{ level: 1, rewards: [] }]);
  const [reward] = page.rewards;
  await reward.onClick();
  expect([reward.label, reward.icon, page.picked?.title, page.picked?.description]).toEqual(['--', null, '--', '--']);
  expect(local.calls('/api/v2/member/appearance-langpack')).toEqual([]);
});

it('asks for the texts of a reward once, also when they are missing', async () => {
  const { page, at } = await open();
  local.fault({ answer: 'error', path: '/api/v2/member/appearance-langpack' });
  const reward = at(8);
  for (const _ of [1, 2]) {
    await reward.onClick();
    expect([page.picked, reward.title, reward.rewardModalButton.text]).toEqual([reward, '', 'Close']);
    reward.rewardModalButton.onClick?.();
    expect(page.picked).toBeNull();
  }
  expect(local.calls('/api/v2/member/appearance-langpack')).toHaveLength(1);
});

it.each(['in time', 'never'])('gives the coins of a level once when the answer comes %s', async (answer) => {
  const { page, at } = await open();
  const { balance } = await MemberService.queryVediDados();
  const reward = at(6);
  await reward.onClick();
  expect(report).toHaveBeenLastCalledWith('reward|VediDado');
  if (answer === 'never') local.fault({ answer: 'lost', path: CLAIM });
  await Promise.all([reward._onRewardClaimClick(), reward._onRewardClaimClick()]);
  expect([page.picked, at(6).hasRewardAcquired, at(7).isClaimable]).toEqual([null, true, true]);
  expect([local.calls(CLAIM).length, GlobalStore.prompts]).toEqual([1, []]);
  expect(await MemberService.queryVediDados()).toEqual({ balance: balance + 6 });
});
