import { useLocalServices } from '../../../local/testing';
import { AppManager } from '../../core/app/AppManager';
import { Event } from '../../core/events/Event';
import { EventBus } from '../../core/events/EventBus';
import { NavigationManager } from '../../core/navigation/NavigationManager';
import { GlobalStore } from '../../core/stores/GlobalStore';
import { ClubMembershipViewModel } from './ClubMembershipViewModel';

const local = useLocalServices();
const COUCH = 801;
const FORMOSA = 802;

beforeEach(() => {
  local.signIn('kestrel');
  GlobalStore.clearWhileLogout();
});
afterEach(() => EventBus.removeAllListeners());

async function openPage(clubId = COUCH) {
  const page = new ClubMembershipViewModel({ clubId });
  EventBus.on(Event.Club, page.onClubEvent);
  await page.members.start();
  const memberOf = (username: string) => page.members.rows.find((row) => row.username === username);
  return { page, memberOf };
}
type Member = ReturnType<Awaited<ReturnType<typeof openPage>>['memberOf']>;
const choose = (member: Member, entry: string) => member?.menuOptions.find(({ ID }) => ID === entry)?.onClick?.();
const isSettled = async (page: ClubMembershipViewModel) => {
  do await new Promise((resolve) => setTimeout(resolve, 20));
  while (page.members.loading || GlobalStore.isShowBusyCursor);
};

it('gives and takes roles as the server allows, and hands the club over', async () => {
  const { page, memberOf } = await openPage();
  const iris = memberOf('iris_coach');
  expect([iris?.role, iris?.menuOptions.map(({ ID }) => ID)]).toEqual([
    ['judge'],
    ['assignOwner', 'assignAdmin', 'removeJudge', 'remove'],
  ]);
  choose(iris, 'assignAdmin');
  await isSettled(page);
  expect([iris?.role, AppManager.toast?.text]).toEqual([
    ['admin', 'judge'],
    'Coach Iris has been assigned as an Admin',
  ]);
  expect(iris?.menuOptions.map(({ ID }) => ID)).toContain('removeAdmin');

  choose(iris, 'assignOwner');
  GlobalStore.prompts[0]?.onConfirm?.();
  await isSettled(page);
  expect([memberOf('iris_coach')?.role, memberOf('kestrel')?.role]).toEqual([['owner', 'judge'], ['admin']]);
  expect(memberOf('iris_coach')?.menuOptions).toEqual([]);
});

it('removes somebody once, and nobody when the server refuses', async () => {
  const { page, memberOf } = await openPage();
  local.fault({ answer: 'refusal', path: '/api/v1/club/delete-member' });
  choose(memberOf('quickscope'), 'remove');
  GlobalStore.prompts[0]?.onConfirm?.();
  await isSettled(page);
  expect(GlobalStore.prompts).toHaveLength(1);
  GlobalStore.prompts[0]?.onConfirm?.();
  expect(memberOf('quickscope')).toBeDefined();

  choose(memberOf('quickscope'), 'remove');
  GlobalStore.prompts[0]?.onConfirm?.();
  await isSettled(page);
  expect([memberOf('quickscope'), page.members.total]).toEqual([undefined, 29]);
});

it.each([
  [['Main', 'ClubDetail', 'ClubMembership'], 1],
  [['Main', 'ClubDetail', 'ClubSetting', 'ClubMembership'], 2],
  [['Main', 'ClubMembership'], 1],
])('leads whoever has left back from %j', async (names, closed) => {
  const pop = jest.spyOn(NavigationManager, 'pop').mockImplementation(() => {});
  const goBack = jest.spyOn(NavigationManager, 'goBack').mockImplementation(() => {});
  const routes = names.map((routeName) => ({ routeName }));
  jest.spyOn(NavigationManager, 'getState').mockReturnValue({ routes, index: routes.length - 1 } as never);
  pop.mockClear();
  goBack.mockClear();
  const { page, memberOf } = await openPage(FORMOSA);
  choose(memberOf('kestrel'), 'remove');
  GlobalStore.prompts[0]?.onConfirm?.();
  await isSettled(page);
  expect([pop.mock.calls, goBack.mock.calls.length]).toEqual(closed === 2 ? [[[2]], 0] : [[], 1]);
});
