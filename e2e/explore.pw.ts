import type { Page } from '@playwright/test';
import { clubs } from '../local/club/clubs';
import { members } from '../local/core/members';
import { blocksOf } from '../local/member/blocks';
import { button, expect, field, openPage, test, text } from './journey';
import { drag } from './touch';

test.use({ member: 'kestrel' });

const tab = (page: Page, name: string) => page.getByRole('tab', { name, exact: true }).first();
const card = (page: Page, name: string) => button(page, name);

/** From the tab that is open to what is found there. */
async function search(page: Page, placeholder: string, keyword: string) {
  await page.getByRole('search').click();
  await expect(field(page, placeholder)).toBeFocused();
  await page.keyboard.type(keyword);
  await page.keyboard.press('Enter');
}

async function choose(page: Page, row: string, choice: string) {
  await page.getByRole('button', { name: new RegExp(`^${row}`) }).click();
  await page.getByRole('radio', { name: choice, exact: true }).click();
}

test('swipes lead from tournaments to clubs, which go on to the last one also when a whole page is blocked', async ({
  page,
  local,
}) => {
  const { world } = local.services;
  const french = clubs(world).filter(({ isEnabled, country }) => isEnabled && country === 'FR');
  const blocks = blocksOf(world, members(world).get('kestrel'));
  for (const { id } of french.slice(20, 40)) blocks.add(`club:${id}`);

  await openPage(page, 'ExploreMore');
  await expect(text(page, 'Frost Circuit')).toBeVisible();
  for (const name of ['Player', 'Team', 'Club']) {
    await expect(async () => {
      if ((await tab(page, name).getAttribute('aria-selected')) !== 'true') {
        await drag(page, { x: 320, y: 260 }, { x: 40, y: 265 });
      }
      await expect(tab(page, name)).toHaveAttribute('aria-selected', 'true', { timeout: 2000 });
    }).toPass();
  }

  await expect(card(page, 'Vantora Club')).toBeVisible();
  await button(page, 'Filter').click();
  await choose(page, 'Region', 'France');
  await choose(page, 'Sort', 'Time Created ↑');
  await button(page, 'Show Results').click();
  await expect(card(page, french[0]?.name ?? '')).toBeVisible();
  await expect(card(page, 'Vantora Club')).toHaveCount(0);
  await card(page, french[0]?.name ?? '').hover();
  await expect(async () => {
    await page.mouse.wheel(0, 5000);
    await expect(card(page, french.at(-1)?.name ?? '')).toBeInViewport({ timeout: 500 });
  }).toPass();
  const asked = local.calls('/api/v1/club/search').filter(({ body }) => JSON.stringify(body).includes('FR'));
  expect(asked.map(({ query }) => query._pageno)).toEqual(['1', '2', '3']);
});

test('a keyword and its filter are searched together, and offered again after a restart', async ({ page, local }) => {
  await openPage(page, 'ExploreMore', { initTab: 'ClubList' });
  await expect(card(page, 'Vantora Club')).toBeVisible();
  await button(page, 'Filter').click();
  await choose(page, 'Region', 'Germany');
  await page.getByRole('switch', { name: 'Featured' }).click();
  await button(page, 'Show Results').click();
  await expect(card(page, 'Vantora Club')).toHaveCount(0);
  expect(local.calls('/api/v1/club/search').at(-1)?.body).toMatchObject({ country_code: 'DE', is_feature: true });

  await search(page, 'Search Club', 'Keller');
  await expect(text(page, /^No results!/)).toBeVisible();
  await button(page, 'Filter').click();
  await text(page, 'Reset').click();
  await button(page, 'Show Results').click();
  await expect(text(page, /Kellerkinder/)).toBeVisible();
  await button(page, 'Back').click();
  await expect(card(page, 'Vantora Club')).toBeVisible();

  await page.reload();
  await page.getByRole('search').click();
  await button(page, 'keller').click();
  await expect(text(page, /Kellerkinder/)).toBeVisible();
});

test('a player is followed, invited, written to and looked up in a game, then reported and blocked', async ({
  page,
  local,
}) => {
  const { world } = local.services;
  await openPage(page, 'ExploreMore', { initTab: 'PlayerList' });
  await search(page, 'Search Player', 'gustav');
  await expect(card(page, members(world).get('gustav').nickname)).toBeVisible();
  await button(page, 'Follow').dblclick();
  await expect(button(page, 'Following')).toBeVisible();
  expect(local.calls('/api/v2/member/follow')).toHaveLength(1);

  await button(page, 'Invite to').click();
  await expect(tab(page, 'My Club')).toBeVisible();
  await button(page, 'Back').click();
  await button(page, 'Send a message').click();
  await expect(field(page, 'Type something..')).toBeVisible();
  await button(page, 'Back').click();
  await button(page, 'Dota 2').click();
  await expect(page.getByRole('heading', { name: 'Dota 2', exact: true })).toBeVisible();
  await button(page, 'Back').click();

  await button(page, 'More options').click();
  await button(page, 'Report This User').click();
  await expect(page.getByRole('textbox').nth(1)).toHaveValue('gustav');
  await button(page, 'Back').click();
  await button(page, 'More options').click();
  await button(page, 'Block This User').click();
  await button(page, 'Confirm').click();
  await expect(text(page, /^No results!/)).toBeVisible();
});

test('a team is applied to, visited to withdraw, and its leader written to', async ({ page }) => {
  await openPage(page, 'ExploreMore', { initTab: 'TeamList' });
  await search(page, 'Search Team', 'hanoi');
  await button(page, 'Apply').click();
  await button(page, 'Description about you (Optional)').click();
  await field(page, 'Your Introduction').fill('I am free on Sundays.');
  await button(page, 'Confirm').click();
  await button(page, 'Send Application').click();
  // The card leads to the team, where the application can be taken back.
  await button(page, 'Pending').click();
  await expect(tab(page, 'Overview')).toBeVisible();
  await button(page, 'Pending').click();
  await expect(button(page, 'Apply')).toBeEnabled();
  await button(page, 'Back').click();
  await expect(button(page, 'Apply')).toBeVisible();

  await button(page, 'Send a message').click();
  await expect(page.getByText('Linh Nguyễn')).toBeVisible();
});

test('what is recommended at home leads to more of its kind, every time', async ({ page }) => {
  await page.goto('/');
  const more = page.getByRole('link', { name: 'More, Recommended Clubs' });
  const openClubs = async () => {
    await expect(async () => {
      await page.mouse.move(180, 500);
      if (!(await more.isVisible())) await page.mouse.wheel(0, 600);
      // The list may let go of a row that isn't in view yet.
      await more.click({ timeout: 2000 });
    }).toPass();
    await expect(tab(page, 'Club')).toHaveAttribute('aria-selected', 'true');
    await expect(card(page, 'Vantora Club')).toBeInViewport();
  };
  await openClubs();
  await tab(page, 'Team').click();
  await expect(tab(page, 'Team')).toHaveAttribute('aria-selected', 'true');
  await page.getByRole('tab', { name: 'Home', exact: true }).click();
  await openClubs();
});

test('players go on coming on a slow phone, however steadily the list is scrolled', async ({ page }) => {
  const devtools = await page.context().newCDPSession(page);
  await devtools.send('Emulation.setCPUThrottlingRate', { rate: 8 });
  await openPage(page, 'ExploreMore', { initTab: 'PlayerList' });
  await button(page, 'Invite to').first().waitFor();
  await page.mouse.move(180, 500);
  const first = text(page, 'Kestrel');
  await expect(first).toBeInViewport();
  let seen = 0;
  for (let i = 0; i < 12; i++) {
    await page.mouse.wheel(0, 2000);
    await page.waitForTimeout(250);
    seen = Math.max(
      seen,
      await page.evaluate(() => Math.max(...Array.from(document.querySelectorAll('div'), (box) => box.scrollTop))),
    );
  }
  // The first four cards end at 1,700.
  expect(seen).toBeGreaterThan(3000);
});
