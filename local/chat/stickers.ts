import type { StickerApi } from '../../app/chat/StickerApi';
import type { Call } from '../core/Call';
import type { Answer, Endpoints } from '../core/endpoints';
import { memberPart } from '../core/members';
import { picture } from '../core/pictures';
import { Refusal } from '../core/Refusal';
import { signedIn } from '../core/tokens';
import { pictureFile } from '../images/pictureFile';
import { pay } from '../member/progress';

const MOODS = 'gg love cool cry wave think shock sleep';
const MATCH = 'clutch crown rage gl flame gamer king skull cat robot alien ghost';

/** The stickers of a pack by the names of their pictures. */
const PACKS = [
  { id: 1, title: 'First moods', price: 0, looks: MOODS },
  { id: 2, title: 'After the match', price: 300, looks: MATCH },
  {
    id: 3,
    title: 'The complete collected faces of a very long season',
    price: 900,
    looks: `${MOODS} ${MATCH}`.replace(/\w+/g, '$&-140'),
  },
  { id: 4, title: 'Made of gold', price: 99_000, looks: 'king-20 crown-20 flame-50 cat-20' },
].map((pack) => ({
  ...pack,
  stickers: pack.looks.split(' ').map((look, at) => ({ code: `p${pack.id}s${at + 1}`, look: `stickers/${look}` })),
}));

/** Which packs a member has bought; the first one comes free. */
const packsOf = memberPart(() => new Set<number>());

function packs(call: Call) {
  const owned = packsOf(call.world, signedIn(call));
  return PACKS.map(({ id, title, price, stickers }) => ({
    sticker_pack_id: id,
    title,
    verozuz: price,
    cover_image: picture(stickers[0]?.look ?? ''),
    icon: picture(stickers[0]?.look ?? ''),
    stickers: stickers.map(({ code, look }) => ({ sticker_code: code, ...picture(look) })),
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

  'GET /api/sticker/image/:code': async (call) => {
    signedIn(call);
    const sticker = PACKS.flatMap(({ stickers }) => stickers).find(({ code }) => code === call.path('code'));
    const file = sticker && (await pictureFile(sticker.look));
    if (!file) return call.context.body(null, 404);
    return call.context.body(file, 200, { 'Content-Type': 'image/webp' });
  },
};
