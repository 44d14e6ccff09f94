import type { FundTransactionJSON } from '../../app/team/records/FundTransaction';
import type { TeamApi } from '../../app/team/TeamApi';
import type { Answer, Endpoints } from '../core/endpoints';
import { members } from '../core/members';
import { Refusal, UNUSABLE_REQUEST } from '../core/Refusal';
import { signedIn } from '../core/tokens';
import { type World, worldPart } from '../core/World';
import { gemsOf, pay } from '../member/progress';
import { askedTeam, type Team } from './teams';

const KINDS = ['donate', 'reward', 'donate', 'upgrade', 'refund', 'donate', 'refund-adm', 'purchase', 'reward'];
const AMOUNTS = [200, 150, 120, -300, 100, 500, 80, -250, 60];

/** The first team has three months behind it, all others have nothing. */
function history(world: World, team: Team): FundTransactionJSON[] {
  if (team.urlKey !== 'nightshift') return [];
  const names = [...team.members].map((id) => members(world).byId(id)?.nickname ?? '');
  let balance = 0;
  return Array.from({ length: 37 }, (_, at): FundTransactionJSON => {
    const amount = AMOUNTS[at % AMOUNTS.length] ?? 0;
    balance += amount;
    return {
      action: amount > 0 ? 'in' : 'out',
      amount,
      balance,
      by: { ref_key: names[at % names.length] ?? '' },
      created_at: world.hoursAgo(2 + (36 - at) * 58),
      type: KINDS[at % KINDS.length] ?? 'donate',
    };
  }).reverse();
}

const funds = worldPart(() => new Map<number, FundTransactionJSON[]>());

/** What went in and out, the newest first. */
function fundOf(world: World, team: Team): FundTransactionJSON[] {
  const all = funds(world);
  const known = all.get(team.id) ?? history(world, team);
  all.set(team.id, known);
  return known;
}

const balanceOf = (world: World, team: Team) => Number(fundOf(world, team)[0]?.balance ?? 0);

export const teamFundEndpoints: Endpoints = {
  'POST /api/v3/team/fund-balance': (call): Answer<typeof TeamApi.QueryFundBalance> => ({
    fund_balance: `${balanceOf(call.world, askedTeam(call))}`,
    member_balance: `${gemsOf(call)}`,
  }),

  'POST /api/v3/team/fund-transaction-list': (call): Answer<typeof TeamApi.QueryFundTransactions> => {
    const team = askedTeam(call);
    const [from, to] = [call.text('start_at'), call.text('end_at')];
    const { items, meta_page } = call.page(
      fundOf(call.world, team).filter(({ created_at }) => created_at >= from && created_at <= to),
    );
    return { fund_transactions: items, fund_balance: balanceOf(call.world, team), meta_page };
  },

  'POST /api/v3/team/donate': (call) => {
    const [team, member] = [askedTeam(call), signedIn(call)];
    const amount = Number(call.text('amount'));
    if (!(amount >= 100)) throw new Refusal(UNUSABLE_REQUEST, 'a donation is a number from 100 up');
    pay(call, amount);
    fundOf(call.world, team).unshift({
      action: 'in',
      amount,
      balance: balanceOf(call.world, team) + amount,
      by: { ref_key: member.nickname },
      created_at: new Date().toISOString(),
      type: 'donate',
    });
  },
};
