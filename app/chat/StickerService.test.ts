import { useLocalServices } from '../../local/testing';
import { GlobalStore } from '../core/stores/GlobalStore';
import { UserStore } from '../core/stores/UserStore';
import { genStickerSource } from './StickerApi';
import { StickerService } from './StickerService';

const local = useLocalServices();

beforeEach(() => {
  local.signIn();
  GlobalStore.updateChatConfig({});
});

it('sells a pack, and refuses one that is too dear', async () => {
  const [, second] = await StickerService.getStickerStore();
  expect(second).toMatchObject({ id: 2, verozuz: 300, isPurchased: false });
  expect(second?.stickers?.[0]).toMatchObject({ sticker_code: 'p2s1', uri: expect.any(String) });

  await StickerService.purchaseSticker('2');
  expect(local.calls('/api/sticker/purchase')[0]?.body).toEqual({ sticker_pack_id: '2' });
  expect((await StickerService.getPurchasedSticker()).map(({ id }) => id)).toEqual([1, 2]);
  await expect(StickerService.purchaseSticker(4)).rejects.toMatchObject({ errorCode: 'E1005' });

  local.fault({ answer: 'empty' });
  expect(await StickerService.getPurchasedSticker()).toEqual([]);
});

it('shows stickers to members only, whatever the code of a message holds', async () => {
  const source = genStickerSource('p1s1');
  expect(await fetch(source?.uri ?? '', source ?? {})).toMatchObject({ status: 200 });
  expect(genStickerSource('../../member/logout')?.uri).toBe(`${local.url}/api/sticker/image/..%2F..%2Fmember%2Flogout`);
  expect(genStickerSource('..')).toBeNull();
  UserStore.updateAccessToken('renewed');
  expect(genStickerSource('p1s1')?.headers).toEqual({ Authorization: 'Bearer renewed' });
});

it('brings the chat login of whoever is signed in', async () => {
  await StickerService.loadConfig();
  expect(GlobalStore.chatConfig).toMatchObject({ uid: '101', nickname: 'kestrel', token: 'chat-101' });

  const loading = StickerService.loadConfig();
  UserStore.updateLoginState();
  GlobalStore.clearWhileLogout();
  await expect(loading).rejects.toThrow('signed out');
  expect(GlobalStore.chatConfig).toEqual({});
});

it('runs the steps of the chat screens one at a time, also after one that fails', async () => {
  const steps: string[] = [];
  const step = (name: string, ms: number, isBroken = false) =>
    StickerService.queue.add(async () => {
      steps.push(`${name} begins`);
      await new Promise((resolve) => setTimeout(resolve, ms));
      steps.push(`${name} ends`);
      if (isBroken) throw new Error(name);
      return name;
    });
  const results = await Promise.allSettled([step('connect', 20), step('disconnect', 5, true), step('again', 0)]);
  expect(results.map(({ status }) => status)).toEqual(['fulfilled', 'rejected', 'fulfilled']);
  expect(steps).toEqual(['connect', 'disconnect', 'again'].flatMap((name) => [`${name} begins`, `${name} ends`]));
});
