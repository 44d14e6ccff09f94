import { useLocalServices } from '../../../local/testing';
import { MemberService } from '../../member/MemberService';
import { MeViewModel } from './MeViewModel';

const local = useLocalServices();

it('keeps what was paid when older balances arrive late', async () => {
  local.signIn('kestrel');
  const me = new MeViewModel();
  const before = await MemberService.queryVeroZuzs();
  let arrive = () => {};
  const underWay = new Promise<typeof before>((resolve) => {
    arrive = () => resolve(before);
  });
  jest.spyOn(MemberService, 'queryVeroZuzs').mockReturnValueOnce(underWay);
  const late = me.loadBalances();
  await MemberService.convertToVeroZuzs(3);
  await me.loadBalances();
  arrive();
  await late;
  expect([me.coins, me.veroZuzs]).toEqual([37, before.balance + 600]);
});
