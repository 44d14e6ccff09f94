import { useLocalServices } from '../../local/testing';
import { AppService } from '../core/app/AppService';
import { GlobalStore } from '../core/stores/GlobalStore';
import { TeamApplyViewModel } from './apply/TeamApplyViewModel';
import { TeamCreateViewModel } from './create/TeamCreateViewModel';
import { TeamDetailViewModel } from './detail/TeamDetailViewModel';

const local = useLocalServices();

beforeEach(async () => {
  local.signIn('kestrel');
  await AppService.getRemoteConfig();
});
afterEach(() => {
  while (GlobalStore.prompts.length > 0) GlobalStore.shiftPrompt();
});

async function gift() {
  const team = new TeamDetailViewModel({ urlKey: 'nightshift' }, { listen: jest.fn(), close: jest.fn() });
  await team.onEnter();
  await team.onDonateClick();
  return { send: () => team.onDonateConfirm('500'), isDone: () => !team.showDonateModal && team.fundBalance === 3340 };
}

async function application() {
  const onActivityResult = jest.fn();
  const form = new TeamApplyViewModel({ urlKey: 'hanoihydra', onActivityResult }, () => form.onGoBack());
  await form.load();
  form.onIntroChanged('I keep calm.');
  return { send: form.onSend, isDone: () => onActivityResult.mock.lastCall?.[0] === true };
}

function fillIn(form: TeamCreateViewModel) {
  form.name.onChange('Emberfall');
  form.url.onChange('emberfall');
  form.onGameChange('lol');
  const [region, timezone, language] = [form.regions[0]?.ID, form.timezones[0]?.ID, form.languages[0]?.code];
  form.change({ countryCode: region, timezone, languageCode: language });
}

async function founding() {
  const onActivityResult = jest.fn();
  const form = new TeamCreateViewModel({ onActivityResult }, () => form.onGoBack());
  fillIn(form);
  return { send: form.onSave, isDone: () => onActivityResult.mock.lastCall?.[0] === true };
}

const FUND = '/api/v3/team/fund-transaction-list';
describe.each([
  ['a gift to the fund', gift, '/api/v3/team/donate', FUND, 'Team Fund'],
  ['an application', application, '/api/v3/team/apply', '/api/v3/team/recruiting-details', 'HanoiHydra'],
  ['the founding of a team', founding, '/api/v3/team/create', '/api/v3/team/info', 'My Connections'],
])('%s', (_, open, path, question, place) => {
  it('whose answer got lost is done', async () => {
    const { send, isDone } = await open();
    local.fault({ path, answer: 'lost' });
    await send();
    expect([isDone(), GlobalStore.prompts.length, local.calls(path).length]).toEqual([true, 0, 1]);
  });

  it('of which the server can say nothing is in doubt, and not done again', async () => {
    const { send, isDone } = await open();
    local.fault({ path, answer: 'lost' });
    local.fault({ path: question, answer: 'cut' });
    await send();
    expect([isDone(), GlobalStore.prompts[0]?.message]).toEqual([false, expect.stringContaining(`“${place}”`)]);
    await send();
    expect([isDone(), GlobalStore.prompts.length, local.calls(path).length]).toEqual([true, 1, 1]);
  });

  it('that never reached the server can be tried again', async () => {
    const { send, isDone } = await open();
    local.fault({ path, answer: 'cut' });
    await send();
    expect([isDone(), GlobalStore.prompts.length]).toEqual([false, 1]);
    await send();
    expect(isDone()).toBe(true);
  });
});

it('a team that stands already is not offered again as half founded', async () => {
  const form = new TeamCreateViewModel({}, jest.fn());
  fillIn(form);
  local.fault({ path: '/api/v3/team/create', answer: 'lost' });
  local.fault({ path: '/api/v3/team/info', answer: 'cut' });
  await form.onSave();
  const next = new TeamCreateViewModel({}, jest.fn());
  expect(next.name.value).toBe('Emberfall');
  await next.start();
  expect([next.name.value, next.form.gameCode, next.url.value]).toEqual([
    '',
    null,
    expect.stringMatching(/^(?!emberfall)./),
  ]);
});
