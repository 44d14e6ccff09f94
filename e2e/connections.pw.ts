import type { Page } from '@playwright/test';
import { button, expect, field, openPage, test } from './journey';
import { layoutFaults } from './layoutFaults';

test.use({ member: 'kestrel' });

const tab = (page: Page, name: string) => page.getByRole('tab', { name, exact: true });
const count = (page: Page, name: string) => page.getByRole('button', { name: new RegExp(`^${name} [\\d,]+$`) });
const row = (page: Page, name: string) => page.getByRole('button', { name: new RegExp(`^${name}`) });

test('from a player card to the followers and back, and nothing is loaded again', async ({ page, local }) => {
  await openPage(page, 'PlayerCard', { username: 'mei_lin' });
  await count(page, 'Followers').click();
  await expect(tab(page, 'Followers')).toHaveAttribute('aria-selected', 'true');
  await expect(button(page, 'Léa')).toBeVisible();
  await button(page, 'Léa').click();
  await expect(count(page, 'Followers')).toBeVisible();
  await button(page, 'Back').click();
  await expect(button(page, 'Léa')).toBeVisible();

  await button(page, 'Back').click();
  await count(page, 'Following').click();
  await expect(tab(page, 'Following')).toHaveAttribute('aria-selected', 'true');
  await expect(button(page, 'Kestrel')).toBeVisible();
  await button(page, 'Back').click();
  await expect(count(page, 'Following')).toBeVisible();
  const firstPages = local.calls('/api/v2/member/follower-list').filter(({ query }) => query._pageno === '1');
  expect(firstPages).toHaveLength(1);
  expect(local.calls('/api/v2/member/mei_lin/banner-info')).toHaveLength(1);
});

test('a member is invited into a club and a team, and stays invited', async ({ page }) => {
  await openPage(page, 'PlayerCard', { username: 'gustav' });
  const invite = async () => {
    await button(page, 'Invite to').click();
    await button(page, 'Invite').first().click();
    await expect(button(page, 'Invited')).toBeDisabled();
    await tab(page, 'My Team').click();
  };
  await invite();
  await expect(button(page, 'Applying')).toBeDisabled();
  await button(page, 'Invite').first().click();
  await expect(button(page, 'Invited')).toBeDisabled();

  await button(page, 'Back').click();
  await button(page, 'Invite to').click();
  await expect(button(page, 'Invited')).toBeDisabled();
});

test('a club that is founded from the connections is listed there, and a team that was left is not', async ({
  page,
}) => {
  await openPage(page, 'MyConnections', {});
  await row(page, 'LastBusHome').click();
  await button(page, 'More options').first().click();
  await button(page, 'Leave Team').click();
  await expect(button(page, 'Apply')).toBeVisible();
  await button(page, 'Back').click();
  await expect(row(page, 'Nightshift')).toBeVisible();
  await expect(row(page, 'LastBusHome')).toHaveCount(0);

  await button(page, '+ Create Club').click();
  await field(page, 'Please enter your club name').fill('Sofa Heroes');
  const choices = { Region: 'Canada', 'Time Zone': 'Africa/Abidjan', Language: 'Chinese' };
  for (const [title, choice] of Object.entries(choices)) {
    await button(page, title).click();
    await page.getByRole('radio', { name: choice, exact: true }).click();
  }
  await button(page, 'Add Interested Games').click();
  await page.getByRole('radio', { name: 'Apex' }).first().click();
  await button(page, 'Save').click();
  await expect(row(page, 'Sofa Heroes Your role: Owner')).toBeVisible();
});

test("a club's new logo stands in the connections too, once one is back there", async ({ page }) => {
  await openPage(page, 'MyConnections', {});
  const logo = row(page, 'Couch Legends').locator('img').last();
  const before = (await logo.getAttribute('src')) ?? '';
  await row(page, 'Couch Legends').click();
  const chooser = page.waitForEvent('filechooser');
  await button(page, 'Change picture: Club Logo').click();
  await button(page, 'Choose from Library').click();
  const saved = page.waitForResponse('**/club/edit');
  await (await chooser).setFiles('docs/app.png');
  await saved;
  await button(page, 'Back').click();
  await expect(logo).not.toHaveAttribute('src', before);
});

test("a team that one leaves oneself stays among another member's", async ({ page }) => {
  await openPage(page, 'PlayerCard', { username: 'mei_lin' });
  await page.getByRole('link', { name: 'More, Connections' }).click();
  await expect(row(page, 'Formosa GG')).toBeVisible();
  await tab(page, 'Team').click();
  await row(page, '台北風暴').click();
  await button(page, 'More options').first().click();
  await button(page, 'Leave Team').click();
  await expect(button(page, 'Apply')).toBeVisible();
  await button(page, 'Back').click();
  await expect(row(page, '台北風暴')).toBeVisible();
});

test.describe('in Russian on a narrow phone', () => {
  test.use({ member: 'newcomer', locale: 'ru-RU', viewport: { width: 320, height: 568 } });

  test('a member’s own club says how many people it has', async ({ page }) => {
    await openPage(page, 'MyConnections', {});
    await expect(row(page, 'Vantora Club')).toBeVisible();
    await expect.poll(() => page.evaluate(layoutFaults, '#root')).toEqual([]);
  });
});
