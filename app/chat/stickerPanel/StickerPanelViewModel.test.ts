import { when } from 'mobx';
import { useLocalServices } from '../../../local/testing';
import { GlobalStore } from '../../core/stores/GlobalStore';
import { ACTION } from '../ChatInputActions';
import type { Sticker, StickerPack } from '../StickerPack';
import { StickerService } from '../StickerService';
import { StickerPanelViewModel } from './StickerPanelViewModel';

const local = useLocalServices();

const sticker = (code: number | string): Sticker => ({ sticker_code: `${code}`, uri: `${code}.png` });
const codes = (list: readonly { sticker_code?: unknown }[]) => list.map(({ sticker_code }) => sticker_code);

it('opens on the recent stickers, brings the packs, and opens on the last picked pack again', async () => {
  local.signIn();
  GlobalStore.stickersHistory = [sticker('a')];
  const changes: unknown[] = [];
  const panel = new StickerPanelViewModel((open) => changes.push(open));
  const onAction = (name: string) => changes.push(`${name} ${panel.panel}`);

  panel.onAction(ACTION.Sticker, { onAction });
  expect([panel.activeId, codes(panel.chunks), panel.loading]).toEqual(['recent', ['a'], true]);
  await panel._queryStickerPacks();
  const [, firstPack] = panel.packs;
  panel.onPackClick(firstPack);
  expect(panel.chunks.length).toBeGreaterThan(0);

  panel.onAction(ACTION.Sticker, { onAction });
  panel.onAction(ACTION.Sticker, { onAction });
  expect(panel.activeId).toBe(firstPack.id);
  panel.onAction(ACTION.Image, { onAction });
  expect(changes).toEqual([true, 'sticker true', false, 'sticker false', true, 'sticker true', false, 'image false']);
});

it('opens on the first pack for who has sent no sticker yet, and stays there after the first one', async () => {
  local.signIn();
  GlobalStore.stickersHistory = [];
  const panel = new StickerPanelViewModel();
  panel.onAction(ACTION.Sticker, {});
  await when(() => panel.chunks.length > 0);
  const [, firstPack] = panel.packs;
  expect([panel.activeId, codes(panel.chunks)]).toEqual([firstPack.id, codes(firstPack.stickers ?? [])]);
  panel.onStickerClick(panel.chunks[0], {});
  expect(panel.activeId).toBe(firstPack.id);
});

it('keeps the packs it has when they can not be loaded again', async () => {
  local.signIn();
  const panel = new StickerPanelViewModel();
  await panel._queryStickerPacks();
  const { length } = panel.packs;
  local.fault({ answer: 'error', path: '/api/sticker/purchased' });
  await panel._queryStickerPacks();
  expect(length).toBeGreaterThan(1);
  expect([panel.packs.length, panel.loading]).toEqual([length, false]);
});

it('has a pack that was just bought, also when an answer from before arrives last', async () => {
  local.signIn();
  const panel = new StickerPanelViewModel();
  const older = await StickerService.getPurchasedSticker();
  let arrive = () => {};
  const underWay = new Promise<StickerPack[]>((resolve) => {
    arrive = () => resolve(older);
  });
  jest.spyOn(StickerService, 'getPurchasedSticker').mockReturnValueOnce(underWay);
  const before = panel._queryStickerPacks();
  await StickerService.purchaseSticker(2);
  await panel._queryStickerPacks();
  arrive();
  await before;
  expect(panel.packs.map(({ id }) => id)).toEqual(['recent', 1, 2]);
});

it.each([
  ['one picked before moves to the front', 2, 20],
  ['a new one takes the place of the oldest', 'new', 20],
])('remembers twenty stickers: %s', (_, code, length) => {
  GlobalStore.stickersHistory = Array.from({ length: 20 }, (__, at) => sticker(at));
  const panel = new StickerPanelViewModel();
  panel.onStickerClick(sticker(code), {});
  expect(codes(panel.history)[0]).toBe(`${code}`);
  expect(new Set(codes(panel.history)).size).toBe(length);
  expect(codes(panel.history)).toContain('18');
});
