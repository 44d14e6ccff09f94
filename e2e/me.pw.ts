import { readFileSync } from 'node:fs';
import { join } from 'node:path';
import type { Page } from '@playwright/test';
import { button, expect, field, type Local, openPage, test, text } from './journey';
import { layoutFaults } from './layoutFaults';

test.use({ member: 'kestrel' });

const ACCOUNT = '/api/v2/member/account/setting';

const heading = (page: Page, name: string) => page.getByRole('heading', { name, exact: true });
const tab = (page: Page, name: string) => page.getByRole('tab', { name, exact: true });
/** The row of the account page that begins with this title. */
const row = (page: Page, title: string) => page.getByRole('button', { name: new RegExp(`^${title}`) });
const changes = (local: Local) =>
  local
    .calls(ACCOUNT)
    .filter(({ method }) => method === 'POST')
    .map(({ body }) => body);

test('the tab shows who the member is and what they have, and reaches everything in its menu', async ({ page }) => {
  test.slow(); // It opens seven pages.
  await page.goto('/');
  await tab(page, 'Me').click();
  await expect(heading(page, 'Kestrel')).toBeVisible();
  await expect(text(page, 'Level 7')).toBeVisible();
  await expect(text(page, '40')).toBeVisible();
  await expect(text(page, '1,250')).toBeVisible();
  const pages = {
    'Battle Pass': 'Battle Pass',
    'Account Settings': 'Account Settings',
    'My Connections': 'My Connections',
    Events: 'Events',
    Settings: 'Settings',
    'Help & Support': 'Help & Support',
  };
  for (const [entry, title] of Object.entries(pages)) {
    await button(page, entry).click();
    await expect(heading(page, title).last()).toBeVisible();
    await button(page, 'Back').click();
    await expect(heading(page, 'Kestrel')).toBeVisible();
  }
  await button(page, 'View Player Card').click();
  await expect(text(page, 'Traits and Endorsements')).toBeVisible();
});

test('a refused change of the account keeps what was typed and says why', async ({ page, local }) => {
  await openPage(page, 'AccountSetting');
  await row(page, 'Password').click();
  await field(page, 'Current password').fill('Wrong12345');
  await field(page, 'New password').fill('Changed456');
  await field(page, 'Re-enter new password').fill('Changed457');
  await field(page, 'Re-enter new password').blur();
  await expect(field(page, 'Re-enter new password')).toHaveAccessibleErrorMessage('passwords do not match');
  await expect(button(page, 'Save')).toBeDisabled();
  await field(page, 'Re-enter new password').fill('Changed456');
  await button(page, 'Save').click();
  await expect(text(page, 'password error')).toBeVisible();
  await button(page, 'OK').click();
  await expect(field(page, 'New password')).toHaveValue('Changed456');
  await field(page, 'Current password').fill('Vantora123');
  await button(page, 'Save').click();
  await expect(heading(page, 'Account Settings')).toBeVisible();
  expect(changes(local)).toHaveLength(2);
});

test('birthday, gender and country are changed; a picker closed without a choice changes nothing', async ({
  page,
  local,
}) => {
  await openPage(page, 'AccountSetting');
  await row(page, 'Birthday').click();
  await page.getByLabel('Birthday').fill('1999-03-05');
  await button(page, 'Save').click();
  await expect(text(page, /March, 05, 1999/)).toBeVisible();
  await button(page, 'Cancel').click();
  expect(changes(local)).toEqual([]);
  await button(page, 'Save').click();
  await button(page, 'Confirm').click();
  await expect(row(page, 'Birthday')).toContainText('March, 05, 1999');

  await row(page, 'Gender').click();
  await expect(page.getByRole('radio', { name: 'Female' })).toBeChecked();
  await button(page, 'Back').click();
  await row(page, 'Country').click();
  await page.getByRole('textbox').fill('new z');
  await page.getByRole('radio', { name: 'New Zealand' }).click();
  await expect(row(page, 'Country')).toContainText('New Zealand');
  await row(page, 'Gender').click();
  await page.getByRole('radio', { name: 'Male', exact: true }).click();
  await expect(row(page, 'Gender')).toContainText('Male');
  expect(changes(local)).toEqual([
    { modify_type: 'birthday', birthday: '19990305' },
    { modify_type: 'country_code', country_code: 'NZ', region_code: 'All' },
    { modify_type: 'gender', gender: 'male' },
  ]);
});

test('a new nickname stands everywhere once the app has started again', async ({ page }) => {
  await page.goto('/');
  await tab(page, 'Me').click();
  await button(page, 'Account Settings').click();
  await row(page, 'Nickname').click();
  const nickname = field(page, 'Enter your new nickname');
  await nickname.fill('Fal');
  await expect(button(page, 'Send')).toBeDisabled();
  await nickname.fill('Falcon_7');
  await button(page, 'Send').click();
  await button(page, 'Restart').click();
  await tab(page, 'Me').click();
  await expect(heading(page, 'Falcon_7')).toBeVisible();
});

test('somebody who is unblocked is found again in Explore', async ({ page }) => {
  const search = async () => {
    await page.getByRole('search').click();
    await field(page, 'Search Player').fill('lobo');
    await field(page, 'Search Player').press('Enter');
  };
  await page.goto('/');
  await tab(page, 'Explore').click();
  await tab(page, 'Player').click();
  await search();
  await expect(text(page, /^No results!/)).toBeVisible();
  await button(page, 'Back').click();

  await tab(page, 'Me').click();
  await button(page, 'Settings').click();
  await button(page, 'Block List').click();
  await button(page, 'Unblock Lobo Solitario').click();
  await expect(text(page, /^Lobo Solitario has been unblocked/)).toBeVisible();
  await expect(text(page, 'No Data')).toBeVisible();
  await tab(page, 'Teams').click();
  await expect(page.getByRole('button', { name: /^Unblock/ })).toHaveCount(1);
  await button(page, 'Back').click();
  await button(page, 'Back').click();

  await tab(page, 'Explore').click();
  await search();
  await expect(text(page, 'Lobo Solitario')).toBeVisible();
});

test('an account is deleted in two steps, and its member is told once that it takes its time', async ({
  page,
  local,
}) => {
  await page.goto('/');
  await tab(page, 'Me').click();
  await button(page, 'Settings').click();
  await button(page, 'Delete account').click();
  await button(page, 'Next').click();
  await button(page, 'Keep account').last().click();
  await expect(heading(page, 'Settings')).toBeVisible();

  await button(page, 'Delete account').click();
  await button(page, 'Next').click();
  await button(page, 'Confirm and submit').click();
  const message = page.getByRole('dialog', { name: 'Account deletion in progress' });
  await expect(message).toBeVisible();
  expect(local.calls('/api/contactus002').map(({ body }) => body)).toEqual([
    expect.objectContaining({
      sys_type: 'delete-account',
      issue_details: 'Please delete this account。username : kestrel，member_id : 101。',
    }),
  ]);
  await button(page, 'Confirm').click();
  await page.reload();
  await expect(button(page, 'Sign in')).toBeVisible();
  await expect(message).toHaveCount(0);
});

function textsOf(language: string) {
  const texts = JSON.parse(readFileSync(join(__dirname, `../app/i18n/${language}.json`), 'utf8'));
  return (key: string): string => texts[key];
}

/** Each language by its catalogue, with a region in which it is spoken. */
const REGIONS = {
  en: 'en_US',
  'zh-Hant': 'zh_TW',
  'pt-BR': 'pt_BR',
  ru: 'ru_RU',
  th: 'th_TH',
  de: 'de_DE',
  'es-419': 'es_MX',
  fr: 'fr_FR',
  vi: 'vi_VN',
  ja: 'ja_JP',
  tr: 'tr_TR',
} as const;

for (const [language, region] of Object.entries(REGIONS)) {
  test(`the app starts again in another language, and every page can be read in it: ${region}`, async ({
    page,
    local,
  }) => {
    test.slow(); // Some twenty pages.
    // The translation service refuses: that holds up nothing.
    local.fault({ answer: 'refusal', code: 'S0001', path: '/api/member/account-info/modify', times: 0 });
    await openPage(page, 'MoreSetting');
    await button(page, 'Language').click();
    const restart = page.waitForEvent('load');
    await page.getByRole('radio', { name: textsOf('en')(region) }).click();
    await restart;

    const t = textsOf(language);
    const readable = async (title: string) => {
      await expect(heading(page, title).last()).toBeVisible();
      await expect.poll(() => page.evaluate(layoutFaults, '#root'), { message: title, intervals: [50] }).toEqual([]);
      expect(await page.locator('#root').innerText(), title).not.toMatch(/\[missing|\b[a-z]+(_[a-z0-9]+){2}/);
    };
    const open = async (entry: string, title = entry) => {
      await page
        .getByRole('button', { name: t(entry) })
        .first()
        .click();
      await readable(t(title));
    };
    const back = () => button(page, t('a11y_back')).click();

    await readable(t('me_menu_settings'));
    expect(local.calls('/api/mobile/locale').at(-1)?.body).toEqual({ locale_code: region });
    await open('me_menu_language', 'vantor_coach_language');
    await back();
    await open('me_menu_block_list');
    await back();
    await open('delete_account');
    await open('btn_next', 'permanent_deletion');
    await button(page, t('btn_keep_account')).last().click();
    await back();

    await page.getByRole('tab', { name: t('a11y_me'), exact: true }).click();
    await readable('Kestrel');
    await open('me_menu_account_setting');
    for (const [entry, title = entry] of [
      ['me_account_setting_nickname'],
      ['me_account_setting_birthday'],
      ['me_account_setting_gender'],
      ['oobe_sign_up_country', 'me_profile_region'],
      ['oobe_sign_in_placeholder_password', 'me_account_setting_reset_password_title'],
    ] as const) {
      await open(entry, title);
      await back();
    }
    await back();
    await open('me_menu_help');
    await open('me_menu_help_center');
    await open('me_contact_us_misc_abuse', 'me_contact_us_misc');
  });
}
