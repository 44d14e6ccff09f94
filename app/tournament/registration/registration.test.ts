import { useLocalServices } from '../../../local/testing';
import { Event } from '../../core/events/Event';
import { EventBus } from '../../core/events/EventBus';
import { NavigationManager } from '../../core/navigation/NavigationManager';
import { GlobalStore } from '../../core/stores/GlobalStore';
import { RequestTitle } from '../TournamentDetail';
import { type BasicApplicationData, type MemberEntry, type MemberPick, membersOf } from './application';
import type { SelectMembersViewModel } from './SelectMembersViewModel';
import type { SelectTeamViewModel } from './SelectTeamViewModel';
import { TournamentRegistrationConfirmationViewModel } from './TournamentRegistrationConfirmationViewModel';
import { TournamentRegistrationExtraDataViewModel } from './TournamentRegistrationExtraDataViewModel';
import { TournamentRegistrationOverviewViewModel } from './TournamentRegistrationOverviewViewModel';
import { TournamentRegistrationTeamDataViewModel } from './TournamentRegistrationTeamDataViewModel';

const local = useLocalServices();

const push = jest.spyOn(NavigationManager, 'push').mockImplementation(() => {});
const pop = jest.spyOn(NavigationManager, 'pop').mockImplementation(() => {});
beforeEach(() => {
  jest.clearAllMocks();
  while (GlobalStore.prompts[0]) GlobalStore.shiftPrompt();
});

const opened = () => push.mock.calls.at(-1) as unknown as [string, string, Record<string, never>];
const member = (id: number): MemberEntry => ({ id, name: `m${id}`, avatar: null });
const pickOf = (...ids: number[]): MemberPick => Object.fromEntries(ids.map((id) => [id, member(id)]));
const team = { id: 501, name: 'Nightshift', avatar: null };

const application = (changes: Partial<BasicApplicationData> = {}): BasicApplicationData => ({
  format: { area: 'Global', category: 'Team', date: '' },
  applier: member(101),
  ticket: 'Free',
  name: 'Winter Open',
  isJoinCode: false,
  requestTitles: [],
  serial: 't8t1',
  starterCount: 3,
  benchCount: 2,
  ...changes,
});

const leave = jest.fn();

async function overview(serial: string) {
  local.signIn();
  const viewModel = new TournamentRegistrationOverviewViewModel({ serial }, leave);
  push.mockClear();
  viewModel.onNext();
  expect([viewModel.format.date, viewModel.ticket, push.mock.calls.length]).toEqual(['--', '--', 0]);
  await viewModel.onEnter();
  return viewModel;
}

it('leads a single player on, past the questions where there are none', async () => {
  const duel = await overview('t8t14');
  expect(duel.format).toMatchObject({ area: 'Global', category: 'Solo' });
  duel.onNext();
  expect(opened()[1]).toBe('TournamentRegistrationConfirmation');
  (await overview('t8t8')).onNext();
  expect(opened()[1]).toBe('TournamentRegistrationExtraData');
  await overview('nowhere');
  expect(leave).toHaveBeenCalledTimes(1);
});

it('lets a team and its starters be picked, one after the other', async () => {
  const viewModel = await overview('t8t1');
  viewModel.onNext();
  const teams = viewModel.selectTeamViewModel as SelectTeamViewModel;
  await teams.onDidMount();
  expect([teams.isOkDisabled, teams.teams.map(({ name }) => name)]).toEqual([
    true,
    ['Nightshift', '台北風暴', 'LastBusHome'],
  ]);
  teams.onTeamClick(team);
  teams.onOkClick();
  expect(viewModel.selectTeamViewModel).toBeNull();

  const starters = viewModel.selectStartersViewModel as SelectMembersViewModel;
  await starters.onDidMount();
  for (const each of starters.members.slice(0, 4).toReversed()) starters.onMemberClick(each);
  expect([starters.selectedCount, starters.isOkDisabled]).toEqual([3, false]);
  starters.onOkClick();
  const [, route, params] = opened();
  expect([route, viewModel.selectStartersViewModel]).toEqual(['TournamentRegistrationTeamData', null]);
  const ids = membersOf(params.starters).map(({ id }) => Number(id));
  expect(ids).toEqual([...ids].sort((one, other) => one - other));
});

it('offers nobody twice, and keeps what was picked when the picker is left', async () => {
  local.signIn();
  const viewModel = new TournamentRegistrationTeamDataViewModel({
    team,
    starters: pickOf(101, 110, 120),
    basicApplicationData: application(),
  });
  viewModel.onBenchClick();
  const bench = viewModel.selectBenchViewModel as SelectMembersViewModel;
  await bench.onDidMount();
  expect(bench.members.map(({ name }) => name)).not.toContain('Kestrel');
  expect(bench.isOkDisabled).toBe(false);
  bench.onMemberClick(member(7));
  viewModel.onCancelSelect();
  expect([viewModel.bench, viewModel.canNext]).toEqual([null, true]);

  viewModel.onTeamUpdate({ ...team, name: 'The same' });
  expect(viewModel.canNext).toBe(true);
  viewModel.onTeamUpdate({ ...team, id: 502 });
  expect([viewModel.starters, viewModel.canNext]).toEqual([null, false]);
});

it('asks everybody who takes part everything, starters first', () => {
  const requestTitles = ['text', 'picture'].map((type, id) => new RequestTitle({ id, name: `Your ${type}`, type }));
  const viewModel = new TournamentRegistrationExtraDataViewModel({
    basicApplicationData: application({ isJoinCode: true, requestTitles }),
    team,
    starters: pickOf(300, 4),
    bench: pickOf(2),
  });
  expect(viewModel.participants.map(({ id }) => id)).toEqual([4, 300, 2]);
  const picture = { uri: 'file:///a.jpg' } as never;
  for (const { fields, onFieldUpdate } of viewModel.participants) {
    onFieldUpdate(fields[0] as never, ' ');
    onFieldUpdate(fields[1] as never, [picture]);
  }
  expect(viewModel.canNext).toBe(false);
  viewModel.onJoinCodeChange('code');
  expect(viewModel.canNext).toBe(true);
  viewModel.onNext();
  const { answers, joinCode } = opened()[2] as unknown as { answers: unknown[]; joinCode: string };
  expect(joinCode).toBe('code');
  expect(answers[2]).toEqual({
    memberId: 2,
    fields: [
      { type: 'text', answer: ' ', title: 'Your text' },
      { type: 'picture', answer: 'file:///a.jpg', title: 'Your picture' },
    ],
  });
  viewModel.participants[0]?.onFieldUpdate({ key: 1 }, []);
  expect(viewModel.canNext).toBe(false);
});

const answers = [{ memberId: 101, fields: [] }];
it.each([
  [{}, 't8t14', '1v1', 2],
  [{ joinCode: 'kitsune', answers: [] }, 't8t8', '1v1', 3],
  [{ team, starters: pickOf(101, 110, 120), bench: null }, 't8t1', 'tvt', 3],
  [{ team, starters: pickOf(101, 110, 120), bench: {}, joinCode: '', answers }, 't8t1', 'tvt', 4],
])('sends %j, and closes all steps at once', async (params, serial, way, steps) => {
  local.signIn();
  const path = `/api/v2/t8t/join/${way}/2/${serial}`;
  const viewModel = new TournamentRegistrationConfirmationViewModel({
    ...params,
    basicApplicationData: application({ serial }),
  });
  local.fault({ answer: 'refusal', path });
  await viewModel.onNext();
  expect([GlobalStore.prompts.length, pop.mock.calls.length]).toEqual([1, 0]);
  local.fault({ answer: 'odd', path, body: null });
  await viewModel.onNext();
  expect(pop).toHaveBeenCalledWith(steps);
  const [first, second] = local.calls(path);
  expect(second?.body).toEqual(first?.body);
  if (way === 'tvt') {
    expect(second?.body).toMatchObject({ starter: [101, 110, 120], bench: steps === 4 ? [] : null });
  }
});

it.each([
  ['and the server says that it was taken', 'lost', 0, 1, 1],
  ['before it arrived', 'cut', 0, 2, 2],
  ['and nobody can say, until the next try', 'lost', 1, 2, 1],
] as const)('registers once when the connection breaks %s', async (_, answer, unanswered, taps, sent) => {
  local.signIn();
  const path = '/api/v2/t8t/join/1v1/2/t8t14';
  const basicApplicationData = application({ serial: 't8t14' });
  const viewModel = new TournamentRegistrationConfirmationViewModel({ basicApplicationData });
  const onJoined = jest.fn();
  EventBus.on(Event.Tournament, onJoined, 'test');
  local.fault({ answer, path });
  if (unanswered) local.fault({ answer: 'cut', path: '/api/v2/t8t/detail' });
  for (let tap = 0; tap < taps; tap += 1) {
    expect(pop).not.toHaveBeenCalled();
    await viewModel.onNext();
  }
  expect([pop.mock.calls, onJoined.mock.calls.length, local.calls(path).length]).toEqual([[[2]], 1, sent]);
  const unsure = expect.stringContaining('Look under “Winter Open”');
  const told = answer === 'cut' ? ['Unhandled program error'] : unanswered ? [unsure] : [];
  expect(GlobalStore.prompts.map(({ message }) => message)).toEqual(told);
  EventBus.removeListener(Event.Tournament, onJoined, 'test');
});
