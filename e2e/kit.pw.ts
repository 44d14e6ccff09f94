import type { Locator, Page } from '@playwright/test';
import { expect, test } from './journey';
import { EXAMPLES, layoutFaults } from './layoutFaults';
import { centre, drag } from './touch';

test.use({ build: 'build/catalogue', viewport: { width: 320, height: 700 } });

const button = (page: Page, name: string | RegExp) => page.getByRole('button', { name }).last();
const back = (page: Page) => page.keyboard.press('Escape');
const fits = (page: Page) => expect.poll(() => page.evaluate(layoutFaults, EXAMPLES)).toEqual([]);

/** Waits until the element stands still: trays and pages slide in. */
const settle = async (element: Locator) => (await element.elementHandle())?.waitForElementState('stable');

test.beforeEach(async ({ page }) => {
  await page.goto('/?example=pages/a-form');
});

test('a bad name shows its failing rule and the list of rules; back closes hint, tray and page one by one', async ({
  page,
}) => {
  await button(page, /^Profile/).tap();
  const name = page.getByRole('textbox', { name: 'Username' });
  await name.tap(); // Waits until the page has come to rest.
  await name.fill('ab!');
  await expect(name).toHaveAccessibleErrorMessage(/Between 5 - 16/);
  await expect(page.getByText('Your name needs')).toBeVisible();
  await expect(page.getByText(/^You may use both letters/)).toBeVisible();
  await back(page);
  await expect(page.getByText('Your name needs')).toBeHidden();
  await expect(name).toHaveValue('ab!');

  await button(page, 'Add Spoken languages').tap();
  const tray = page.getByRole('dialog', { name: /^Spoken languages/ });
  await tray.getByRole('checkbox', { name: '日本語' }).tap();
  const hint = page.getByText(/^Others find you/);
  await expect(hint).toBeVisible();
  await back(page);
  await expect(hint).toBeHidden();
  await expect(tray).toBeVisible();
  await back(page);
  await expect(tray).toBeHidden();
  await expect(button(page, 'Remove 日本語')).toBeVisible();
  await back(page);
  await expect(name).toBeHidden();
});

test('an option is picked by tray and by page, and a tray dragged out of the window opens again', async ({ page }) => {
  const platform = button(page, /^Platform/);
  const tray = page.getByRole('dialog', { name: 'Platform' });
  await platform.tap();
  const title = tray.getByRole('heading', { name: 'Platform' });
  await settle(title);
  const { x, y } = await centre(title);
  await drag(page, { x, y }, { x, y: (page.viewportSize()?.height ?? 0) - 1 });
  await expect(tray).toBeHidden();
  await platform.tap();
  await tray.getByRole('radio', { name: 'Deutsch' }).tap();
  await expect(tray).toBeHidden();
  await expect(platform).toContainText('Deutsch');

  await button(page, /^Country/).tap();
  await page.getByRole('textbox').fill(' ta');
  await expect(page.getByRole('radio')).toHaveText(['Tanzania', 'Taiwan']);
  await fits(page);
  await page.getByRole('radio', { name: 'Taiwan' }).tap();
  await expect(button(page, /^Country/)).toContainText('Taiwan');
});

test('a double tap opens a page and ticks nothing of what comes to lie under the finger', async ({ page }) => {
  // On a busy machine the second tap would come too late: here time waits for it.
  await page.clock.install();
  await page.reload();
  const row = button(page, /^Languages/);
  await row.click({ trial: true });
  const { x, y } = await centre(row);
  await page.clock.pauseAt(Date.now() + 60_000);
  await page.touchscreen.tap(x, y);
  const languages = page.getByRole('checkbox');
  await expect.poll(() => languages.count()).toBeGreaterThan(0);
  await page.clock.runFor(200);
  await page.touchscreen.tap(x, y);
  await page.clock.resume();
  await languages.last().tap();
  await expect(page.getByRole('checkbox', { checked: true })).toHaveCount(1);
});

test('a filter is dropped by closing it and taken over by applying it', async ({ page }) => {
  const filter = button(page, /^Filter/);
  const edit = async () => {
    await filter.tap();
    await page.getByRole('switch', { name: 'Online now' }).tap();
    await button(page, /^Country/).tap();
    await page.getByRole('radio', { name: 'Japan' }).tap();
    await expect(button(page, /^Country/)).toContainText('Japan');
  };
  await edit();
  await fits(page);
  await button(page, 'Close').tap();
  await expect(page.getByRole('switch')).toHaveCount(0);
  await expect(filter).toContainText('All, All');
  await edit();
  await button(page, 'Show Results').tap();
  await expect(filter).toContainText('All, Japan, online');
});

test('a game is found by a part of its name', async ({ page }) => {
  await button(page, /^Game/).tap();
  await expect(button(page, 'Next')).toBeDisabled();
  await fits(page);
  await page.getByRole('textbox').fill('OTA');
  const games = page.getByRole('radio');
  await expect(games).toHaveText(['Dota', 'Rota Racing']);
  await games.last().tap();
  await button(page, 'Next').tap();
  await expect(button(page, /^Game/)).toContainText('Rota Racing');
});

test('photos open at the third, and each zooms alone', async ({ page }) => {
  await button(page, /^Photos/).tap();
  const third = button(page, 'Photo 3');
  await expect(third).toBeInViewport({ ratio: 0.9 });
  await third.tap();
  const photo = page.getByRole('img', { name: 'Photo' });
  const width = async () => (await photo.locator('img').last().boundingBox())?.width ?? 0;
  await expect.poll(width).toBe(320);
  await photo.dblclick();
  await expect.poll(width).toBe(320 * 2.5);
  await photo.press('0');
  await expect.poll(width).toBe(320);
  await button(page, 'Close').tap();
  await expect(third).toBeInViewport({ ratio: 0.9 });
});

test('a cover is cut to its band', async ({ page }) => {
  await button(page, /^Cover/).tap();
  const band = page.getByRole('slider', { name: 'Cover' });
  await settle(band);
  // The picture has a white disc in its middle.
  await drag(page, await centre(band), await centre(page.getByRole('img', { name: 'Photo' })));
  await button(page, 'Show Results').tap();
  const cover = page.getByRole('img', { name: 'Cut cover' });
  const cut = await cover.evaluate(async (image: HTMLImageElement) => {
    await image.decode();
    const { naturalWidth: width, naturalHeight: height } = image;
    const canvas = Object.assign(document.createElement('canvas'), { width, height });
    const pen = canvas.getContext('2d');
    pen?.drawImage(image, 0, 0);
    const red = (x: number) => pen?.getImageData(x, height / 2, 1, 1).data[0] ?? 0;
    return { shape: width / height, middle: red(width / 2), edge: red(2) };
  });
  expect(cut.shape).toBeCloseTo(1128 / 198, 1);
  expect(cut.middle).toBeGreaterThan(250);
  expect(cut.edge).toBeLessThan(100);
});
