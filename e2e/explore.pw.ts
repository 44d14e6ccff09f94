import { button, expect, field, openPage, test, text } from './journey';

test.use({ member: 'kestrel' });

test('a member finds a club: with a filter, and by a keyword that is offered again later', async ({ page, local }) => {
  await openPage(page, 'ExploreMore');
  const tab = (name: string) => page.getByRole('tab', { name, exact: true }).first();
  await expect(tab('Tournament')).toHaveAttribute('aria-selected', 'true');
  await expect(text(page, 'Frost Circuit')).toBeVisible();
  await tab('Club').click();
  await expect(text(page, 'Vantora Club')).toBeVisible();

  await button(page, 'Filter').click();
  await page.getByRole('button', { name: /^Region/ }).click();
  await text(page, 'Germany').click();
  await page.getByRole('switch', { name: 'Featured' }).click();
  await button(page, 'Show Results').click();
  await expect(text(page, 'Vantora Club')).toHaveCount(0);
  expect(local.calls('/api/v1/club/search').at(-1)?.body).toMatchObject({ country_code: 'DE', is_feature: true });

  await page.getByRole('search').click();
  await field(page, 'Search Club').fill('Keller');
  await field(page, 'Search Club').press('Enter');
  await expect(text(page, /^No results!/)).toBeVisible();
  await button(page, 'Filter').click();
  await text(page, 'Reset').click();
  await button(page, 'Show Results').click();
  await expect(text(page, /Kellerkinder/)).toBeVisible();
  await button(page, 'Back').click();
  await expect(text(page, 'Vantora Club')).toBeVisible();

  await page.reload();
  await tab('Club').click();
  await page.getByRole('search').click();
  await expect(text(page, 'keller')).toBeVisible();
});

test('players go on coming on a slow phone, however steadily the list is scrolled', async ({ page }) => {
  const devtools = await page.context().newCDPSession(page);
  await devtools.send('Emulation.setCPUThrottlingRate', { rate: 8 });
  await openPage(page, 'ExploreMore', { initTab: 'PlayerList' });
  await button(page, 'Follow').first().waitFor();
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
