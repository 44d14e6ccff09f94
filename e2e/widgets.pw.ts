import { expect, type Page, test } from '@playwright/test';
import { layoutFaults } from './layoutFaults';

test.use({ baseURL: process.env.CATALOGUE_URL });

const examples = (page: Page) => page.getByTestId('example');

for (const language of ['en_GLOBAL', 'de_DE', 'ja_JP']) {
  test(`every widget can be read and reached, language ${language}`, async ({ page }) => {
    await page.goto(`/?language=${language}`);
    await expect(examples(page).first()).toBeVisible();
    await expect(page.getByTestId('broken')).toHaveCount(0);
    for (const width of [320, 375, 430]) {
      await page.setViewportSize({ width, height: 812 });
      await expect.poll(() => page.evaluate(layoutFaults), `${width} points wide`).toEqual([]);
    }
  });
}

test('what opens takes the keyboard, Escape closes it and gives the keyboard back', async ({ page }) => {
  await page.goto('/?example=popup/action-sheet');
  const opener = page.getByRole('button', { name: 'More' }).first();
  await opener.press('Enter');
  const sheet = page.getByRole('dialog');
  await expect(sheet).toBeFocused();
  const choices = await sheet.getByRole('button').allTextContents();
  expect(choices).toHaveLength(4);
  for (const choice of [...choices, choices[0] as string]) {
    await page.keyboard.press('Tab');
    await expect(page.locator(':focus')).toHaveText(choice);
  }
  await page.keyboard.press('Escape');
  await expect(sheet).toHaveCount(0);
  await expect(opener).toBeFocused();
});

test('a tap beside an open sheet closes it and reaches nothing beneath', async ({ page }) => {
  await page.goto('/?example=popup/action-sheet');
  const [first, second] = await page.getByRole('button', { name: 'More' }).all();
  await first?.tap();
  await expect(page.getByRole('dialog')).toBeVisible();
  const beneath = await second?.boundingBox();
  await page.touchscreen.tap((beneath?.x ?? 0) + 20, (beneath?.y ?? 0) + 10);
  await expect(page.getByRole('dialog')).toHaveCount(0);
});

test('a bar goes while its list is scrolled down and returns on the way up', async ({ page }) => {
  await page.goto('/?example=bars/bar-that-hides');
  const bar = page.getByRole('heading', { name: 'Posts' });
  await examples(page).hover();
  const top = async () => (await bar.boundingBox())?.y ?? Number.NaN;
  const shown = await top();
  await page.mouse.wheel(0, 400);
  await expect.poll(top).toBe(shown - 44);
  await page.mouse.wheel(0, -10);
  await expect.poll(top).toBe(shown);
});

test('two thousand members keep only the rows near the window', async ({ page }) => {
  await page.goto('/?members=2000');
  const rows = page.getByTestId('online-dot');
  await expect(rows.first()).toBeVisible();
  await page.mouse.move(180, 400);
  await expect(async () => {
    await page.mouse.wheel(0, 1000);
    await expect(page.getByText('#150', { exact: true })).toBeAttached({ timeout: 100 });
  }).toPass({ intervals: [50] });
  expect(await rows.count()).toBeLessThan(60);
});
