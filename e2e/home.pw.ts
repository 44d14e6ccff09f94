import type { Page } from '@playwright/test';
import { button, expect, passTutorial, signIn, test } from './journey';

test.use({ member: 'kestrel' });

const heading = (page: Page, name: string) => page.getByRole('heading', { name, exact: true });
const announcement = (page: Page) => heading(page, 'Announcement');

/** Rows are drawn when they come near. */
async function scrollTo(page: Page, name: string) {
  await page.mouse.move(180, 400);
  await expect(async () => {
    await page.mouse.wheel(0, 400);
    await expect(heading(page, name)).toBeVisible({ timeout: 500 });
  }).toPass();
}

test.describe('whoever signs in for the first time', () => {
  test.use({ member: null });

  test('is told the announcement once, above a feed with blocks, banners and hashtags', async ({ page }) => {
    await page.goto('/');
    await signIn(page);
    await passTutorial(page);
    await announcement(page).waitFor();
    await button(page, 'Close').click();
    await expect(announcement(page)).toBeHidden();
    for (const name of ['Popular Hashtags', 'Daily Blog', 'Recommended Clubs']) {
      await expect(heading(page, name)).toBeVisible();
    }
    await page.reload();
    await passTutorial(page);
    await expect(heading(page, 'Popular Hashtags')).toBeVisible();
    // From the second time on the blocks stand between the posts.
    await scrollTo(page, 'Recommended Clubs');
    await expect(announcement(page)).toBeHidden();
    await button(page, 'Announcement').click();
    await expect(announcement(page)).toBeVisible();
  });
});

test('The feed is out of sight while another tab is open', async ({ page }) => {
  await page.goto('/');
  await expect(heading(page, 'Popular Hashtags')).toBeVisible();
  await page.getByRole('tab', { name: 'Me', exact: true }).click();
  await expect(heading(page, 'Kestrel')).toBeVisible();
  await expect(heading(page, 'Popular Hashtags')).toBeHidden();
});

test('By the keyboard the tabs and the bell come before the feed, and a closed page leaves it where it was', async ({
  page,
}) => {
  await page.goto('/');
  const hashtag = page.getByRole('link', { name: 'scrim', exact: true }).first();
  await hashtag.waitFor();
  const passed = [];
  for (let step = 0; step < 7; step++) {
    await page.keyboard.press('Tab');
    passed.push(await page.evaluate(() => document.activeElement?.ariaLabel));
  }
  expect(passed).toEqual(expect.arrayContaining(['Home', 'Me', expect.stringMatching(/^Notifications/)]));
  await hashtag.focus();
  await page.keyboard.press('Enter');
  await button(page, 'Back').press('Enter');
  await expect(hashtag).toBeFocused();
});

test('A club followed on its page is followed in the feed', async ({ page }) => {
  await page.goto('/');
  await scrollTo(page, 'Recommended Clubs');
  const card = page
    .getByRole('button')
    .filter({ has: page.getByRole('button', { name: 'Follow', exact: true }) })
    .first();
  const name = await card.getAttribute('aria-label');
  await card.click({ position: { x: 20, y: 60 } });
  await button(page, 'Follow').last().click();
  await expect(page.getByText(/^You are now following/)).toBeVisible();
  await button(page, 'Back').last().click();
  await expect(
    page
      .getByRole('button', { name: name ?? '', exact: true })
      .first()
      .getByText('Following'),
  ).toBeVisible();
});

test('A scrolled feed goes to its top with a tap on its tab, and with the back button', async ({ page }) => {
  await page.goto('/');
  await expect(heading(page, 'Popular Hashtags')).toBeVisible();
  const top = heading(page, 'Popular Hashtags');
  const scrollDown = () =>
    // What has just closed takes a moment to let go of the page.
    expect(async () => {
      await page.mouse.move(180, 400);
      await page.mouse.wheel(0, 2500);
      await expect(top).not.toBeInViewport({ timeout: 1000 });
    }).toPass();

  await scrollDown();
  await page.getByRole('tab', { name: 'Home', exact: true }).click();
  await expect(top).toBeInViewport();

  await scrollDown();
  await page.keyboard.press('Escape');
  await expect(top).toBeInViewport();
});
