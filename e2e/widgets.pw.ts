import { expect, type Page, test } from '@playwright/test';

test.use({ baseURL: process.env.CATALOGUE_URL });

const examples = (page: Page) => page.getByTestId('example');

/** Texts that reach out of their example, or of which a part can't be read. */
const unreadable = () => {
  const found: string[] = [];
  for (const example of document.querySelectorAll('[data-testid="example"]')) {
    const room = example.getBoundingClientRect();
    for (const element of example.querySelectorAll<HTMLElement>('*')) {
      const text = [...element.childNodes].find((node) => node.nodeType === Node.TEXT_NODE)?.textContent?.trim();
      const { left, right, width } = element.getBoundingClientRect();
      // Sentences that are too long for their place are there to show how they end.
      if (!text || text.length > 60 || width === 0) continue;
      const isOutside = left < room.left - 1 || right > room.right + 1;
      const isCut = getComputedStyle(element).display !== 'inline' && element.scrollWidth > element.clientWidth + 1;
      if (isOutside || isCut) found.push(`${example.previousSibling?.textContent}: ${text}`);
    }
  }
  return found;
};

for (const language of ['en_GLOBAL', 'de_DE', 'ja_JP']) {
  test(`every text of every widget can be read, language ${language}`, async ({ page }) => {
    for (const folder of ['bars', 'buttons', 'dialog', 'form', 'input', 'list', 'popup', 'tray', 'avatar']) {
      await page.goto(`/?language=${language}&example=${folder}/`);
      await expect(examples(page).first()).toBeVisible();
      await expect(page.getByTestId('broken')).toHaveCount(0);
      for (const width of [320, 375, 430]) {
        await page.setViewportSize({ width, height: 812 });
        // Scrolling strips of tabs reach beyond the page by design.
        const strips = /^(Scrolling tabs|Two tabs)/;
        await expect
          .poll(async () => (await page.evaluate(unreadable)).filter((each) => !strips.test(each)))
          .toEqual([]);
      }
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
