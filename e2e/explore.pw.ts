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
