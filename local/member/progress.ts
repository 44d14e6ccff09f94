import type { EstoreApi } from '../../app/member/progress/EstoreApi';
import type {
  AcquireBattlePassSingleReward,
  AcquireMissionReward,
  QueryBattlePassBasic,
  QueryBattlePassPersonalInfo,
  QueryLanguagePack,
  QueryMissionProgresses,
  QueryMissions,
} from '../../app/member/progress/progressApi';
import type { WalletApi } from '../../app/member/progress/WalletApi';
import type { Call } from '../core/Call';
import type { Answer, Endpoints } from '../core/endpoints';
import { type Member, memberPart } from '../core/members';
import { checksum, picture } from '../core/pictures';
import { Refusal, UNUSABLE_REQUEST } from '../core/Refusal';
import { signedIn } from '../core/tokens';
import type { World } from '../core/World';
import { teams } from '../team/teams';
import { entrantWith, tournaments } from '../tournament/tournaments';
import { posts } from '../wall/posts';

const LEVEL_EXP = 2400;
const MAX_LEVEL = 30;
/** What one star coin is worth. */
const GEMS_PER_COIN = 200;

interface Progress {
  verozuz: number;
  vedidado: number;
  exp: number;
  takenLevels: Set<number>;
  claimedMissions: Set<string>;
  /** Translation products that have been bought. */
  products: Set<number>;
}

/** The member's gems and coins and the way through the season. */
export const progressOf = memberPart((_, member): Progress => {
  const { isNew, username } = member;
  // One more mission leads Kestrel to the next level.
  const inLevel = username === 'kestrel' ? 1854 : checksum(username) % LEVEL_EXP;
  const exp = isNew ? 0 : (member.level - 1) * LEVEL_EXP + inLevel;
  // The last two levels still have something to take.
  const takenLevels = Array.from({ length: Math.max(0, levelOf({ exp }) - 2) }, (_, at) => at + 1);
  return {
    verozuz: isNew ? 100 : username === 'kestrel' ? 1250 : 300 + (inLevel % 50) * 20,
    vedidado: isNew ? 0 : username === 'kestrel' ? 40 : 5 + (inLevel % 70),
    exp,
    takenLevels: new Set(takenLevels),
    claimedMissions: new Set(isNew ? [] : ['mission_first_post', 'mission_first_tournament']),
    products: new Set(),
  };
});

export function pay(call: Call, price: number) {
  const progress = progressOf(call.world, signedIn(call));
  if (progress.verozuz < price) throw new Refusal('E1005', 'not enough VeroZuz');
  progress.verozuz -= price;
}

export const gemsOf = (call: Call) => progressOf(call.world, signedIn(call)).verozuz;

const levelOf = ({ exp }: Pick<Progress, 'exp'>) => Math.min(MAX_LEVEL, 1 + Math.floor(exp / LEVEL_EXP));

const passInfo = (progress: Progress) => ({
  member_pass_info: {
    is_pass_finished: levelOf(progress) === MAX_LEVEL,
    is_premium: false,
    level_exp: LEVEL_EXP,
    member_level: levelOf(progress),
    member_total_exp: progress.exp,
    member_exp_in_level: progress.exp % LEVEL_EXP,
    acquired_pass_item_id: [...progress.takenLevels].map(String),
  },
});

const KINDS = {
  gems: { category: 'currency', is_currency: true, is_verozuz: true, is_countable: true },
  coins: { category: 'currency', is_currency: true, is_countable: true },
  experience: { category: 'experience', is_experience: true, is_countable: true },
  frame: { category: 'appearance', is_member_appearance: true, is_border: true },
  cover: { category: 'appearance', is_member_appearance: true, is_cover: true },
  sticker: { category: 'sticker', is_countable: true },
};

/** What the levels give, the tenth first. */
const LEVEL_REWARDS = ['frame', 'gems', 'coins', 'gems', 'sticker', 'gems', 'coins', 'cover', 'gems', 'coins'] as const;

function levelReward(level: number): Prize {
  const kind = LEVEL_REWARDS[level % LEVEL_REWARDS.length] ?? 'gems';
  return [kind, kind === 'gems' ? level * 10 : kind === 'coins' ? level : 1];
}

type Prize = readonly [kind: keyof typeof KINDS, quantity: number];

/** More of it looks like more. */
const SINGLE: Partial<Record<keyof typeof KINDS, string>> = { gems: 'gem', coins: 'coin' };
const lookOf = ([kind, quantity]: Prize) => picture(`rewards/${(quantity < 60 && SINGLE[kind]) || kind}`);

function give(call: Call, [kind, quantity]: Prize) {
  const progress = mine(call);
  if (kind === 'gems') progress.verozuz += quantity;
  if (kind === 'coins') progress.vedidado += quantity;
  if (kind !== 'experience') return;
  progress.exp += quantity;
  signedIn(call).level = levelOf(progress);
}

function reward(id: number, prize: Prize) {
  const [kind, quantity] = prize;
  const flags = ['countable', 'dateless', 'default', 'valid', 'acquireable', 'currency', 'verozuz', 'experience'];
  const more = ['consumable', 'member_appearance', 'border', 'cover', 'team_appearance'];
  return {
    id,
    quantity,
    sort_no: 1,
    is_premium: false,
    item: {
      ...Object.fromEntries([...flags, ...more].map((flag) => [`is_${flag}`, false])),
      vt_item_id: id,
      vt_item_code: `item_${kind}`,
      type: kind,
      valid_start_at: null,
      valid_end_at: null,
      image: lookOf(prize),
      icon: lookOf(prize),
      obtain_type: 'reward',
      created_at: '2026-01-01T00:00:00.000Z',
      is_valid: true,
      ...KINDS[kind],
    },
  };
}

const LANGUAGE_PACK: Record<string, { title: string; description: string; condition: string }> = {
  item_gems: { title: 'VeroZuz', description: 'Buys stickers and translations.', condition: '' },
  item_coins: { title: 'VediDado', description: 'One turns into <b>200 VeroZuz</b>.', condition: '' },
  item_experience: { title: 'Experience', description: 'Takes you to the next level.', condition: '' },
  item_frame: { title: 'Season frame', description: 'A frame for your picture.', condition: '' },
  item_cover: { title: 'Season cover', description: 'A cover for your player card.', condition: '' },
  item_sticker: { title: 'Season sticker', description: 'One more face for your chats.', condition: '' },
};

interface Mission {
  code: string;
  category: string;
  type: string;
  limit: number;
  /** How far everybody is who isn't new. */
  done: number;
  /** What a member has done for it since. */
  count?: (world: World, member: Member) => number;
  prizes: readonly Prize[];
}

const MISSIONS: readonly Mission[] = [
  {
    code: 'mission_weekly_post',
    category: 'club',
    type: 'weekly',
    limit: 3,
    done: 3,
    count: (world, member) =>
      posts(world).filter((post) => post.author === member && /^club/.test(post.target.type)).length,
    prizes: [
      ['experience', 600],
      ['gems', 20],
    ],
  },
  {
    code: 'mission_weekly_scrim',
    category: 'scrim',
    type: 'weekly',
    limit: 5,
    done: 2,
    prizes: [
      ['experience', 300],
      ['coins', 5],
    ],
  },
  {
    code: 'mission_join_team',
    category: 'team',
    type: 'achievement',
    limit: 1,
    done: 1,
    count: (world, { id }) => teams(world).filter((team) => team.members.has(id)).length,
    prizes: [
      ['experience', 100],
      ['sticker', 1],
    ],
  },
  {
    code: 'mission_first_tournament',
    category: 'tournament',
    type: 'achievement',
    limit: 1,
    done: 1,
    count: (world, member) => tournaments(world).filter((each) => entrantWith(each, member)).length,
    prizes: [
      ['experience', 1200],
      ['frame', 1],
      ['gems', 100],
    ],
  },
  {
    code: 'mission_read_blog',
    category: 'blog',
    type: 'challenage',
    limit: 10,
    done: 4,
    prizes: [['experience', 200]],
  },
  // Nothing to take, and a name that is longer than its card.
  { code: 'mission_long_road', category: 'tournament', type: 'challenage', limit: 1500, done: 1499, prizes: [] },
  {
    code: 'mission_first_post',
    category: 'club',
    type: 'achievement',
    limit: 1,
    done: 1,
    count: (world, member) => posts(world).filter(({ author }) => author === member).length,
    prizes: [
      ['experience', 400],
      ['gems', 50],
    ],
  },
];

const PRODUCTS = [
  { estore_product_id: 1, title: '10,000 characters', verozuz: '100', orvane_characters: 10_000 },
  { estore_product_id: 2, title: '50,000 characters', verozuz: '400', orvane_characters: 50_000 },
  { estore_product_id: 3, title: 'One million characters', verozuz: '5000', orvane_characters: 1_000_000 },
  { estore_product_id: 4, title: 'Welcome gift', verozuz: '0', orvane_characters: 2000 },
].map((product, at) => ({ ...product, product_type: 'orvane-mobile', sort_no: at + 1 }));

const mine = (call: Call) => progressOf(call.world, signedIn(call));

function progressIn(call: Call, { limit, done, count }: Mission): number {
  const member = signedIn(call);
  const counted = count?.(call.world, member) ?? 0;
  return Math.min(limit, Math.max(counted, member.isNew ? 0 : done));
}

export const progressEndpoints: Endpoints = {
  'GET /api/member-wallet/verozuz/balance': (call): Answer<typeof WalletApi.QueryVeroZuzs> => ({
    member_verozuz: { balance: mine(call).verozuz },
  }),
  'GET /api/member-wallet/vedidado/balance': (call): Answer<typeof WalletApi.QueryVediDados> => ({
    member_vedidado: { balance: mine(call).vedidado },
  }),

  'GET /api/estore/verozuz/purchase': (call) => {
    const coins = Number(call.query('vedidado'));
    const progress = mine(call);
    if (!Number.isInteger(coins) || coins <= 0)
      throw new Refusal(UNUSABLE_REQUEST, '"vedidado" has to be a number above 0');
    if (progress.vedidado < coins) throw new Refusal('E1006', 'not enough VediDado');
    progress.vedidado -= coins;
    progress.verozuz += coins * GEMS_PER_COIN;
  },

  'GET /api/estore/orvane/product-list': (call): Answer<typeof EstoreApi.ProductList> => {
    mine(call);
    return { product: PRODUCTS };
  },
  'GET /api/estore/orvane/non-purchased-product-list': (call): Answer<typeof EstoreApi.NonPurchasedProductList> => {
    const { products } = mine(call);
    return { products: PRODUCTS.filter(({ estore_product_id }) => !products.has(estore_product_id)) };
  },
  'GET /api/estore/orvane/order-list': (call) => ({ orders: [...mine(call).products] }),
  'POST /api/estore/orvane/purchase': (call) => {
    const wanted = call.number('estore_product_id');
    const product = PRODUCTS.find(({ estore_product_id }) => estore_product_id === wanted);
    if (!product) throw new Refusal('E1001', 'there is no such product');
    call.text('orvane_token');
    pay(call, Number(product.verozuz));
    mine(call).products.add(wanted);
  },

  'GET /api/v2/member/misson/basic-info': (call): Answer<typeof QueryMissions> => {
    mine(call);
    return {
      weekly_mission_end_at: call.world.hoursAgo(-75),
      mission_list: MISSIONS.map(({ code, category, type, limit, prizes }, at) => ({
        id: at + 1,
        vt_mission_code: code,
        category,
        mission_type: type,
        progress_limit: limit,
        difficulty: 1,
        link: null,
        valid_start_at: call.world.hoursAgo(93),
        valid_end_at: call.world.hoursAgo(-75),
        mission_requirment_list: [],
        is_weekly: type === 'weekly',
        is_repeatable: type === 'weekly',
        is_challenage: type === 'challenage',
        is_achievement: type === 'achievement',
        mission_reward_list: prizes.map((prize, place) => reward(10 * (at + 1) + place, prize)),
      })),
    };
  },

  'GET /api/v2/member/misson/personal-info': (call): Answer<typeof QueryMissionProgresses> => {
    const { claimedMissions } = mine(call);
    const records = MISSIONS.map((mission) => {
      const { code, limit } = mission;
      const progress = progressIn(call, mission);
      const record = {
        progress,
        has_mission_completed: progress === limit,
        has_reward_acquired: claimedMissions.has(code),
      };
      return [code, record] as const;
    });
    return {
      mission_record: Object.fromEntries(records),
      has_uncheck_mission: records.some(([, each]) => each.has_mission_completed && !each.has_reward_acquired),
    };
  },

  'POST /api/v2/member/mission/acquire-single-reward': (call): Answer<typeof AcquireMissionReward> => {
    const progress = mine(call);
    const mission = MISSIONS.find(({ code }) => code === call.text('vt_mission_code'));
    const isDone = mission && progressIn(call, mission) === mission.limit;
    if (!isDone || progress.claimedMissions.has(mission.code)) throw new Refusal('E2001', 'there is no reward to take');
    progress.claimedMissions.add(mission.code);
    for (const prize of mission.prizes) give(call, prize);
    return passInfo(progress);
  },

  'GET /api/v2/member/pass/basic-info': (call): Answer<typeof QueryBattlePassBasic> => {
    mine(call);
    return {
      season_pass: {
        season_no: 7,
        max_level: MAX_LEVEL,
        exp_per_level: LEVEL_EXP,
        start_at: call.world.hoursAgo(24 * 30),
        end_at: call.world.hoursAgo(-24 * 45),
        is_premium_open: false,
        common_reward: Array.from({ length: MAX_LEVEL }, (_, at) => ({
          level: at + 1,
          is_premium: false,
          rewards: [reward(100 + at, levelReward(at + 1))],
        })),
        premium_reward: [],
      },
    };
  },

  'GET /api/v2/member/pass/personal-info': (call): Answer<typeof QueryBattlePassPersonalInfo> => passInfo(mine(call)),

  'POST /api/v2/member/pass/acquire-single-reward': (call): Answer<typeof AcquireBattlePassSingleReward> => {
    const progress = mine(call);
    const level = call.number('pass_item_id');
    if (level < 1 || level > levelOf(progress) || progress.takenLevels.has(level)) {
      throw new Refusal('E2001', 'there is no reward to take');
    }
    progress.takenLevels.add(level);
    give(call, levelReward(level));
    return passInfo(progress);
  },

  'POST /api/v2/member/appearance-langpack': (call): Answer<typeof QueryLanguagePack> => ({
    item_lang_packs: Object.fromEntries(
      call.list('vt_item_code_list').flatMap((code) => (LANGUAGE_PACK[code] ? [[code, LANGUAGE_PACK[code]]] : [])),
    ),
  }),
};
