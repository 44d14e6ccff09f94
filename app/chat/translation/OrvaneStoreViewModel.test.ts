import { useLocalServices } from '../../../local/testing';
import { MemberService } from '../../member/MemberService';
import { OrvaneStoreViewModel, type PointProduct } from './OrvaneStoreViewModel';

const local = useLocalServices();

it.each(['lost', 'refusal'] as const)('shows what the member has left when a purchase ends with %s', async (answer) => {
  local.signIn('kestrel');
  const store = new OrvaneStoreViewModel();
  await store.onEnter();
  const before = store.verozuzs as number;
  store.onRedeemClicked(store.products[0] as PointProduct);
  local.fault({ answer, path: '/api/estore/orvane/purchase' });
  await store.onPurchase();
  const { balance } = await MemberService.queryVeroZuzs();
  expect([store.verozuzs, store.itemPicked]).toEqual([balance, null]);
  expect(before - balance).toBe(answer === 'lost' ? 100 : 0);
});
