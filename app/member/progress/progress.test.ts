import { useLocalServices } from '../../../local/testing';
import { base } from '../base';
import { MemberService } from '../MemberService';
import { EstoreApi } from './EstoreApi';
import { QueryBattlePassPersonalInfo } from './progressApi';

const local = useLocalServices();

it('turns each amount of VediDado into VeroZuz, also when the same amount is asked for twice at once', async () => {
  local.signIn('kestrel');
  const gems = await MemberService.queryVeroZuzs();
  const coins = await MemberService.queryVediDados();
  await Promise.all([MemberService.convertToVeroZuzs(3), MemberService.convertToVeroZuzs(3)]);
  expect(await MemberService.queryVediDados()).toEqual({ balance: coins.balance - 6 });
  expect(await MemberService.queryVeroZuzs()).toEqual({ balance: gems.balance + 1200 });
  expect(local.calls('/api/estore/verozuz/purchase')[0]?.query).toMatchObject({ vedidado: '3' });

  await expect(MemberService.convertToVeroZuzs(1_000_000)).rejects.toMatchObject({ errorCode: 'E1006' });
  expect(await MemberService.queryVediDados()).toEqual({ balance: coins.balance - 6 });
});

it('takes the reward of a mission once, and shows the new progress at once', async () => {
  const profile = local.signIn('kestrel');
  const before = await MemberService.getBattlePassPersonalInfo();
  const { missions, hasUncheckMission, weeklyMissionEndAt } = await MemberService.queryMissions();
  expect([hasUncheckMission, weeklyMissionEndAt]).toEqual([true, expect.any(String)]);
  const done = missions.find(({ hasMissionCompleted }) => hasMissionCompleted);
  expect(done).toMatchObject({ progress: 3, progressLimit: 3, hasRewardAcquired: false });
  expect(done?.rewardList[0]?.item).toMatchObject({ code: 'item_experience', isExperience: true });

  await MemberService.acquireMissionReward(done?.code ?? '');
  expect(profile.battlePass?.memberTotalExp).toBe((before.memberTotalExp ?? 0) + 600);
  expect((await MemberService.queryMissions()).missions.find(({ id }) => id === done?.id)?.hasRewardAcquired).toBe(
    true,
  );
  await expect(MemberService.acquireMissionReward(done?.code ?? '')).rejects.toMatchObject({ errorCode: 'E2001' });
});

it('takes the reward of a level', async () => {
  const profile = local.signIn('kestrel');
  const { commonRewards, premiumRewards } = await MemberService.getBattlePassBasicInfo();
  expect([commonRewards[2]?.level, commonRewards[2]?.rewards[0]?.quantity, premiumRewards]).toEqual([3, 30, []]);
  await MemberService.acquireBattlePassSingleReward(6);
  expect(profile.battlePass?.acquiredPassItemIds).toEqual(['1', '2', '3', '4', '5', '6']);
  expect(await MemberService.getBattlePassLevelRewardDetail('item_gems')).toEqual({
    title: 'VeroZuz',
    description: 'Buys stickers and translations.',
  });
  expect(await MemberService.getBattlePassLevelRewardDetail('unknown')).toEqual({ title: '', description: '' });
});

it('keeps a claimed reward when an answer from before the claim arrives after it', async () => {
  const profile = local.signIn('kestrel');
  const before = await base.runRequest(new QueryBattlePassPersonalInfo());
  let arrive = () => {};
  const underWay = new Promise((resolve) => {
    arrive = () => resolve(before);
  });
  jest.spyOn(base, 'runRequest').mockReturnValueOnce(underWay);
  const read = MemberService.getBattlePassPersonalInfo();
  await MemberService.acquireBattlePassSingleReward(6);
  arrive();
  await read;
  expect(profile.battlePass?.acquiredPassItemIds).toContain('6');
});

it("takes a mission's progress from the member's record alone", async () => {
  local.signIn('kestrel');
  local.fault({
    answer: 'odd',
    path: '/api/v2/member/misson/basic-info',
    body: { mission_list: [{ id: 1, vt_mission_code: 'new', progress: 7, has_mission_completed: true }] },
  });
  const [mission] = (await MemberService.queryMissions()).missions;
  expect(mission).toMatchObject({ code: 'new', progress: undefined, hasMissionCompleted: undefined, rewardList: [] });

  local.fault({ answer: 'error', path: '/api/v2/member/misson/personal-info' });
  const nothing = { missions: [], weeklyMissionEndAt: null, hasUncheckMission: null, failed: expect.anything() };
  expect(await MemberService.queryMissions()).toEqual(nothing);
});

it('sells translations for VeroZuz', async () => {
  local.signIn('kestrel');
  const { product } = await base.runRequest(new EstoreApi.ProductList());
  await base.runRequest(new EstoreApi.Purchase('token', product[0]?.estore_product_id ?? 0));
  const { products } = await base.runRequest(new EstoreApi.NonPurchasedProductList());
  expect(products).toEqual(product.slice(1));
  expect(await MemberService.queryVeroZuzs()).toEqual({ balance: 1250 - Number(product[0]?.verozuz) });
});
