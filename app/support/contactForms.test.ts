import { runInAction } from 'mobx';
import { requests } from '../../local/member/contact';
import { useLocalServices } from '../../local/testing';
import { ScreenTracker } from '../core/analytics/ScreenTracker';
import { AppManager } from '../core/app/AppManager';
import { GlobalStore } from '../core/stores/GlobalStore';
import { MemberService } from '../member/MemberService';
import { type ContactFormViewModel, genImageItemTxt } from './ContactFormViewModel';
import { contactFormViewModels } from './contactForms';
import { ABUSE_REASON_KEY } from './formOptions';

const { BusinessPartnershipViewModel, MiscsAbusePostViewModel, MiscsAbuseViewModel, MiscsOtherViewModel } =
  contactFormViewModels;
const local = useLocalServices();
const SEND = '/api/contactus002';
const MAX_SIZE = 5_242_880;

beforeEach(() => {
  local.signIn('kestrel');
});
afterEach(() => {
  jest.restoreAllMocks();
  runInAction(() => {
    GlobalStore.prompts = [];
  });
});

function fill(form: ContactFormViewModel, values: Record<string, string>) {
  for (const field of form.fields) if (values[field.key]) form.onFieldValueChange(field, values[field.key] ?? '');
}

/** There is no library to pick from here: each picture is what the picker would give. */
async function attach(form: ContactFormViewModel, name: string, fileSize = 100) {
  const picture = { uri: `data:text/plain,${name}`, fileName: `${name}.jpg`, fileSize, width: 10, height: 10 };
  jest.spyOn(AppManager, 'pickImage').mockResolvedValueOnce([picture]);
  await form.onUploadImageClicked();
  return picture;
}

it('reports abuse with two pictures, once', async () => {
  const form = new MiscsAbuseViewModel({ abuseName: 'spambot5000', abuseType: 'member' });
  expect(form.enableSend).toBe(false);
  fill(form, { details: 'Sells skins.' });
  form.onReasonTagClicked(ABUSE_REASON_KEY.Spam);
  form.onReasonTagClicked(ABUSE_REASON_KEY.Nudity);
  form.onReasonTagClicked(ABUSE_REASON_KEY.Fraud);
  form.onReasonTagClicked(ABUSE_REASON_KEY.Nudity);
  expect(form.enableSend).toBe(true);
  await attach(form, 'one');
  await attach(form, 'another');

  const screen = { goBack: jest.fn() };
  await Promise.all([form.onSendClicked(screen), form.onSendClicked(screen)]);
  expect(screen.goBack).toHaveBeenCalledTimes(1);
  expect([AppManager.toast?.kind, GlobalStore.isShowBusyCursor]).toEqual(['success', false]);

  const [call, ...more] = local.calls(SEND);
  expect([more, call?.headers.authorization]).toEqual([[], undefined]);
  expect(call?.body).toEqual({
    issuer_email: 'kestrel@example.com',
    issue_details: 'Sells skins.',
    client_os: 'ios',
    client_version: expect.any(String),
    sys_type: 'abuse',
    course_booking_serial: null,
    scrim_match_serial: null,
    partner_name: null,
    company_name: null,
    company_website: null,
    abuse_type: 'member',
    abuse_name: 'spambot5000',
    abuse_reasons: ['spam', 'fraud'],
    abuse_id: null,
    abuse_message: null,
    abuse_link: null,
  });
  expect(call?.files.images?.map(({ name, size }) => [name, size])).toEqual([
    ['imagefile', 3],
    ['imagefile', 7],
  ]);
  expect(requests(local.services.world)[0]?.pictures).toHaveLength(2);
});

it('keeps everything after a failure, and can be sent again', async () => {
  const form = new MiscsOtherViewModel();
  const screen = { goBack: jest.fn() };
  fill(form, { details: 'Help!', email: 'kestrel' });
  await form.onSendClicked(screen);
  expect(form.errTips.email).toBe('Invalid email format');
  expect(local.calls(SEND)).toEqual([]);
  fill(form, { email: 'kes@example.com' });
  expect(form.errTips.email).toBeUndefined();

  local.fault({ answer: 'html' });
  await form.onSendClicked(screen);
  // It may have arrived.
  expect(GlobalStore.prompts.map(({ message }) => message)).toEqual([
    expect.stringContaining('reply to kes@example.com'),
  ]);
  expect(screen.goBack).not.toHaveBeenCalled();
  expect(form.values).toMatchObject({ details: 'Help!', email: 'kes@example.com' });
  await form.onSendClicked(screen);
  expect(requests(local.services.world)).toHaveLength(1);
  expect(screen.goBack).toHaveBeenCalledTimes(1);
});

it('takes the address of the account as it is', async () => {
  local.signIn('kestrel').email = 'kes+games@esports.team';
  const form = new MiscsOtherViewModel();
  fill(form, { details: 'Help!' });
  await form.onSendClicked({ goBack() {} });
  expect(local.calls(SEND)[0]?.body).toMatchObject({ issuer_email: 'kes+games@esports.team' });
});

it('closes once the report has arrived, whatever its opener does afterwards', async () => {
  jest.spyOn(console, 'warn').mockImplementation(() => {});
  const afterSend = jest.fn().mockRejectedValue(new Error('no path'));
  const form = new MiscsOtherViewModel({ customAnalysis: { afterSend } });
  fill(form, { details: 'Help!' });
  const screen = { goBack: jest.fn() };
  await form.onSendClicked(screen);
  expect([afterSend, screen.goBack].map(({ mock }) => mock.calls.length)).toEqual([1, 1]);
  expect(GlobalStore.prompts).toEqual([]);
});

it('takes two different pictures of up to 5 MB', async () => {
  const form = new MiscsOtherViewModel();
  const first = await attach(form, 'a', MAX_SIZE);
  await attach(form, 'a');
  await attach(form, 'b', MAX_SIZE + 1);
  expect(AppManager.toast?.text).toBe('image too large (max 5 MB)');
  expect([form.images, form.canUpload]).toEqual([[first], true]);
  await attach(form, 'c');
  expect(form.canUpload).toBe(false);
  form.onImageRemove(first);
  expect(form.images.map(({ fileName }) => fileName)).toEqual(['c.jpg']);
});

it.each([
  [{ fileName: 'photo.jpg', fileSize: 1_600_000 }, 'photo.jpg (2 MB)'],
  [{ fileName: 'photo.jpg', fileSize: 999 }, 'photo.jpg (999 B)'],
  [{ fileName: 'photo.jpg' }, ''],
])('names the picture %j "%s"', (picture, text) => {
  expect(genImageItemTxt(picture)).toBe(text);
});

it('sends the reported kind that its opener gave until the member picks one', () => {
  const form = new MiscsAbuseViewModel({ abuseType: 'comment', abuseId: '7', abuseMessage: 'Rude.' });
  expect(form.values).toMatchObject({ abuseType: 'comment', abuseId: '7', abuseTypeOptions: { ID: 'member' } });
  const select = form.fields.find(({ key }) => key === 'abuseTypeOptions');
  select?.onChange?.({ ID: 'club', name: 'Clubs' });
  expect(form.values).toMatchObject({ abuseType: 'club', abuseTypeOptions: { ID: 'club' } });
  expect(new MiscsAbuseViewModel().values.abuseType).toBeUndefined();
});

it.each([
  [{ abuseName: 'gustav', abuseId: '7' }, true],
  [{ abuseName: 'gustav' }, false],
  [{ abuseId: '7' }, false],
])('a post given as %j can be reported: %s', (presets, expected) => {
  const form = new MiscsAbusePostViewModel(presets);
  fill(form, { details: 'Rude.' });
  expect(form.enableSend).toBe(false);
  form.onReasonTagClicked(ABUSE_REASON_KEY.Harassment);
  expect(form.enableSend).toBe(expected);
});

it('tells who writes for a company', async () => {
  const form = new BusinessPartnershipViewModel();
  fill(form, { company: 'ACME', issuerName: 'Wile E.', details: 'Rockets' });
  expect(form.enableSend).toBe(true);
  await form.onSendClicked({ goBack() {} });
  expect(local.calls(SEND)[0]?.body).toMatchObject({
    sys_type: 'partnership',
    partner_name: 'Wile E.',
    company_name: 'ACME',
    company_website: null,
  });
});

it('reports its own page unless its opener does', () => {
  const send = jest.spyOn(ScreenTracker, 'send').mockResolvedValue();
  new MiscsOtherViewModel().onEnter();
  expect(send.mock.calls).toEqual([['Miscellaneous/Other issues']]);
  const onEnter = jest.fn();
  new MiscsOtherViewModel({ customAnalysis: { onEnter } }).onEnter();
  expect([onEnter, send].map(({ mock }) => mock.calls.length)).toEqual([1, 1]);
});

it('asks for the deletion of the account in the name of its member', async () => {
  const request = { type: 'delete-account', email: 'kestrel@example.com', details: 'kestrel, 101' };
  await MemberService.deleteAccount(request);
  expect(local.calls(SEND)[0]?.headers.authorization).toMatch(/^Bearer ./);
  await expect(MemberService.login('kestrel', 'Vantora123')).rejects.toMatchObject({ errorCode: 'M2007' });
});
