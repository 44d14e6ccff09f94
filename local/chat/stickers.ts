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
  { id: 5, title: 'Night shift', price: 300, looks: 'ghost sleep-60 think-200 robot-250 shock-60 cry-100 cool-300' },
  { id: 6, title: '放課後のゲーム部', price: 450, looks: 'gamer-90 cat-200 love-40 wave-120 gg-300' },
  { id: 7, title: '', price: 120, looks: 'alien-60 ghost-100 robot-90' },
  { id: 8, title: 'Not drawn yet', price: 600, looks: '' },
  { id: 9, title: 'Patch notes', price: 300, looks: 'robot-40 skull-90 rage-200 clutch-90 think-60 gl-120' },
  { id: 10, title: 'Good game, no hard feelings', price: 300, looks: 'skull gg-60 gl-60 wave-200 love-90 cry-250' },
  {
    id: 11,
    title: 'On a streak',
    price: 450,
    looks: 'flame flame-60 flame-120 flame-180 flame-240 flame-300 crown-90',
  },
  { id: 12, title: 'One more round', price: 450, looks: 'gamer-40 gamer-180 clutch-40 rage-90 shock-140 cool-90' },
].map((pack) => ({
  ...pack,
  stickers: (pack.looks.match(/\S+/g) ?? []).map((look, at) => ({
    code: `p${pack.id}s${at + 1}`,
    look: `stickers/${look}`,
  })),
}));

/** Which packs a member has bought; the first one comes free. */
const packsOf = memberPart(() => new Set<number>());

function packs(call: Call) {
  const owned = packsOf(call.world, signedIn(call));
  return PACKS.map(({ id, title, price, stickers }) => ({
    sticker_pack_id: id,
    title,
    verozuz: price,
    cover_image: stickers[0] ? picture(stickers[0].look) : null,
    icon: stickers[0] ? picture(stickers[0].look) : null,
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
    // Browsers and phones send a call again by themselves when its connection breaks.
    if (pack.price === 0 || owned.has(pack.id)) throw new Refusal('E1001', 'the pack is already theirs');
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
