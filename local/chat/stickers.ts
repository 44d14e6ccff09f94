import type { StickerApi } from '../../app/chat/StickerApi';
import type { Call } from '../core/Call';
import type { Answer, Endpoints } from '../core/endpoints';
import { memberPart } from '../core/members';
import { picture } from '../core/pictures';
import { Refusal } from '../core/Refusal';
import { signedIn } from '../core/tokens';
import { draw } from '../images/drawings';
import { pay } from '../member/progress';

const PACKS = [
  { id: 1, title: 'First moods', price: 0, count: 8 },
  { id: 2, title: 'After the match', price: 300, count: 12 },
  { id: 3, title: 'The complete collected faces of a very long season', price: 900, count: 16 },
  { id: 4, title: 'Made of gold', price: 99_000, count: 4 },
].map((pack) => ({ ...pack, codes: Array.from({ length: pack.count }, (_, at) => `p${pack.id}s${at + 1}`) }));

/** Which packs a member has bought; the first one comes free. */
const packsOf = memberPart(() => new Set<number>());

function packs(call: Call) {
  const owned = packsOf(call.world, signedIn(call));
  return PACKS.map(({ id, title, price, codes }) => ({
    sticker_pack_id: id,
    title,
    verozuz: price,
    cover_image: picture(`stickers/${codes[0]}`),
    icon: picture(`stickers/${codes[0]}`),
    stickers: codes.map((code) => ({ sticker_code: code, ...picture(`stickers/${code}`) })),
    is_purchased: price === 0 || owned.has(id),
  }));
}

export const stickerEndpoints: Endpoints = {
  'GET /api/sticker/store': (call): Answer<typeof StickerApi.Store> => ({ sticker_packs: packs(call) }),
  'GET /api/sticker/purchased': (call): Answer<typeof StickerApi.Purchased> => ({
    sticker_packs: packs(call).filter(({ is_purchased }) => is_purchased),
  }),

  'POST /api/sticker/purchase': (call) => {
    const owned = packsOf(call.world, signedIn(call));
    const pack = PACKS.find((each) => each.id === call.number('sticker_pack_id'));
    if (!pack) throw new Refusal('E1001', 'there is no such pack');
    pay(call, pack.price);
    owned.add(pack.id);
  },

  'GET /api/sticker/image/:code': (call) => {
    signedIn(call);
    const code = call.path('code');
    const drawing = PACKS.some(({ codes }) => codes.includes(code)) ? draw(`stickers/${code}`) : null;
    if (!drawing) return call.context.body(null, 404);
    return call.context.body(drawing.png(), 200, { 'Content-Type': 'image/png' });
  },
};
