import { useLocalServices } from '../../local/testing';
import type { AppEvent } from '../core/events/AppEvent';
import { Event } from '../core/events/Event';
import { EventBus } from '../core/events/EventBus';
import { GlobalStore } from '../core/stores/GlobalStore';
import { FundDetailViewModel } from './fund/FundDetailViewModel';
import { TeamMember } from './records/TeamMember';
import { GOAL, SEARCH_ORDER, SEARCH_SORTED_BY, TeamService } from './TeamService';

const local = useLocalServices();
const NIGHTSHIFT = 501;
const events: AppEvent[] = [];
const listen = (event: AppEvent) => events.push(event);
const told = () => events.splice(0).map(({ payload }) => payload);

beforeEach(() => {
  local.signIn('kestrel');
  events.length = 0;
  EventBus.on(Event.Team, listen, 'test');
});
afterEach(() => EventBus.removeListener(Event.Team, listen, 'test'));

const find = (name: string) =>
  TeamService.search({ goal: GOAL.COMPETITIVE }, name, SEARCH_SORTED_BY.MEMBER, SEARCH_ORDER.DESC, 10, 1);

it('finds teams without those that the member blocked, and keeps the numbers of the server', async () => {
  const all = await find('e');
  expect(all.teams).toHaveLength(10);
  const [first] = all.teams;
  GlobalStore.teamBlockList = new Map([[String(first?.id), { id: 0, type: 'team' }]]);
  const rest = await find('e');
  expect([rest.teams.length, rest.blockCount, rest.total]).toEqual([9, 1, all.total]);
  expect(rest.teams.map(({ id }) => id)).not.toContain(first?.id);
  expect(local.calls('/api/v3/team/search')[0]?.body).toEqual({
    search_string: 'e',
    goal: 'competitive',
    sort_by: 'member',
    order: 'desc',
  });

  local.fault({ path: '/api/v3/team/search', answer: 'error' });
  expect(await find('e')).toMatchObject({ teams: [], pages: 0, failed: expect.anything() });
});

const member_avatar = { type: 'member', id: 7, url_key: 'anna', name: 'Anna' };
const gift = { type: 'donate', action: 'in', amount: 100, balance: 100, created_at: '2026-01-01T00:00:00Z' };
it.each<[string, object, () => Promise<number>]>([
  [
    'members',
    { members: [{ team_role: {} }, { member_avatar, team_role: {} }] },
    async () => (await TeamService.queryMembers(NIGHTSHIFT, undefined, 9, true)).members.length,
  ],
  [
    'invitations of clubs',
    {
      repteams: [
        { club_team_id: 1 },
        { club_team_id: 2, club_avatar: member_avatar, club_owner_avatar: member_avatar },
      ],
    },
    async () => (await TeamService.queryRepTeamInvitations(NIGHTSHIFT)).invitations.length,
  ],
  [
    'teams without a cover',
    { teams: [null, { type: 'team', team_avatar: member_avatar, cover_image: null, team_role: {} }] },
    async () => (await find('')).teams.length,
  ],
  [
    'movements of the fund, one of them by nobody',
    { fund_transactions: [null, { ...gift, by: null }] },
    async () => {
      const fund = new FundDetailViewModel(NIGHTSHIFT);
      await fund.transactions.start();
      return fund.transactions.rows.length;
    },
  ],
])('one damaged entry does not hide the other %s', async (_, body, count) => {
  local.fault({ path: '/api/v3/team/', answer: 'odd', body });
  expect(await count()).toBe(1);
});

it('a key from a link names a team and no other request', async () => {
  await expect(TeamService.queryInfo('x/../../member?a=')).rejects.toMatchObject({ errorCode: 'T1006' });
  expect(local.calls().at(-1)?.path).toMatch(/^\/api\/v3\/team\/info\//);
  await expect(TeamService.queryInfo('skinseller')).rejects.toMatchObject({ errorCode: 'T1048' });
  expect((await TeamService.queryInfo('taipeistorm')).repteam?.club.name).toMatch(/^Formosa/);
});

it('puts the leader first, then co-leaders, then the others by name', () => {
  const member = (nickname: string, role = {}) => new TeamMember({ nickname, teamRole: role } as TeamMember);
  const list = [member('bob'), member('Al'), member('Zed', { isCoLeader: true }), member('amy', { isLeader: true })];
  expect(TeamService.sortMembers(list).map(({ nickname }) => nickname)).toEqual(['amy', 'Zed', 'Al', 'bob']);
});

it('other pages hear what has changed, and nothing of what the server refused', async () => {
  await TeamService.updateRule(NIGHTSHIFT, 'No late replies');
  expect(told()).toEqual([{ teamId: NIGHTSHIFT, info: { rule: 'No late replies' } }]);
  await TeamService.deleteLogo(NIGHTSHIFT);
  expect(told()).toEqual([
    { teamId: NIGHTSHIFT, info: { logo_image_action: 'delete' } },
    { teamId: NIGHTSHIFT, logo: expect.objectContaining({ isDefault: true }), border: null, cover: null },
  ]);

  const { members } = await TeamService.queryMembers(NIGHTSHIFT);
  const jane = members.find(({ username }) => username === 'jungle_jane');
  await TeamService.removeMember(NIGHTSHIFT, String(jane?.id));
  expect(told()).toEqual([{ memberId: String(jane?.id) }]);
  await expect(TeamService.removeMember(NIGHTSHIFT, 101)).rejects.toMatchObject({ errorCode: 'T1005' });
  await expect(TeamService.apply(503)).resolves.toBeUndefined();
  local.signIn('nightowl_ada');
  await TeamService.removeMember(NIGHTSHIFT, local.signIn('nightowl_ada').memberID as number);
  expect(told()).toEqual([{ teamId: 503, isRequest: true }, { teamId: NIGHTSHIFT }]);
});

it.each([
  [() => TeamService.updateRecruitmentStatus(NIGHTSHIFT, false), { type: 'open', is_open_for_application: false }],
  [() => TeamService.updateRecruitmentDescription(NIGHTSHIFT, ''), { type: 'description', description: '' }],
  [
    () => TeamService.updateRecruitmentTags(NIGHTSHIFT, null, ['lol_position_top']),
    { type: 'tag', recruitment_tag_codes: ['lol_position_top'] },
  ],
])('closing and emptying are changes too: %#', async (change, sent) => {
  await change();
  expect(local.calls().at(-1)?.body).toEqual({ team_id: NIGHTSHIFT, ...sent });
});
