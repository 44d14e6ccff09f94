import { waitFor } from '@testing-library/react-native';
import { clubs } from '../../local/club/clubs';
import { useLocalServices } from '../../local/testing';
import { NavigationManager } from '../core/navigation/NavigationManager';
import { GlobalStore } from '../core/stores/GlobalStore';
import { ClubService } from './ClubService';
import { ClubCardViewModel } from './card/ClubCardViewModel';
import { ClubMembershipViewModel } from './membership/ClubMembershipViewModel';
import { ClubMemberRequestListViewModel } from './requests/ClubMemberRequestListViewModel';
import { ClubSettingViewModel } from './settings/ClubSettingViewModel';

const local = useLocalServices();
const COUCH = 801;
const pop = jest.spyOn(NavigationManager, 'pop').mockImplementation(() => {});

beforeEach(() => {
  local.signIn('kestrel');
  while (GlobalStore.prompts[0]) GlobalStore.shiftPrompt();
  pop.mockClear();
});

async function applying() {
  const card = new ClubCardViewModel(await ClubService.queryClubInfo('kellerkinder'));
  await card._getTrackInfo();
  return { send: card.onApply, isDone: () => !!card.isRequest };
}

async function leaving() {
  const card = new ClubCardViewModel(await ClubService.queryClubInfo('formosagg'));
  return { send: card._onLeave, isDone: () => !card.isMember };
}

async function disbanding() {
  const settings = new ClubSettingViewModel(await ClubService.queryClubInfo('couchlegends'));
  const send = async () => {
    settings.onDisbandClick();
    GlobalStore.prompts[0]?.onConfirm?.();
    await waitFor(() => expect(GlobalStore.isShowBusyCursor).toBe(false));
  };
  return { send, isDone: () => pop.mock.calls.length === 1 };
}

it.each([
  ['applying for a club', applying, '/api/v2/club/apply', 'Kellerkinder Stuttgart'],
  ['leaving a club', leaving, '/api/v1/club/delete-member', 'My Connections'],
  ['disbanding a club', disbanding, '/api/v1/club/delete', 'My Connections'],
])('%s is done once, whatever becomes of the answer', async (_, open, path, place) => {
  const { send, isDone } = await open();
  local.fault({ answer: 'lost', path });
  local.fault({ answer: 'error', path: '/api/v1/club/info' });
  await send();
  expect([isDone(), GlobalStore.prompts[0]?.message]).toEqual([false, expect.stringContaining(`“${place}”`)]);
  GlobalStore.shiftPrompt();
  await send();
  expect([isDone(), GlobalStore.prompts.length, local.calls(path).length]).toEqual([true, 0, 1]);
});

it('requests that were answered and members who were removed without a word from the server leave their lists', async () => {
  const { requests } = new ClubMemberRequestListViewModel(COUCH);
  const { members } = new ClubMembershipViewModel({ clubId: COUCH });
  await Promise.all([requests.start(), members.start()]);
  const [request, member] = [requests.rows[0], members.rows[5]];
  for (const path of ['join-response', 'delete-member']) local.fault({ answer: 'lost', path: `/api/v1/club/${path}` });
  await request?.onAcceptClick();
  GlobalStore.shiftPrompt();
  member?._removeMember();
  GlobalStore.prompts[0]?.onConfirm?.();
  await waitFor(() => expect(members.rows.map(({ id }) => id)).not.toContain(member?.id));
  await waitFor(() => expect(requests.total).toBe(39));
  const club = clubs(local.services.world).find(({ id }) => id === COUCH);
  expect([club?.members.has(request?.id ?? 0), club?.members.has(member?.id ?? 0)]).toEqual([true, false]);
});
