import type { Locator, Page } from '@playwright/test';
import { expect, test } from './journey';
import { EXAMPLES, layoutFaults } from './layoutFaults';
import { drag, tapQuickly } from './touch';

test.use({ build: 'build/catalogue' });

const examples = (page: Page) => page.getByTestId('example');

for (const language of ['en_GLOBAL', 'de_DE', 'ja_JP']) {
  test(`every widget can be read and reached, language ${language}`, async ({ page }) => {
    await page.goto(`/?language=${language}`);
    await expect(examples(page).first()).toBeVisible();
    await expect(page.getByTestId('broken')).toHaveText([]);
    for (const width of [320, 375, 430]) {
      await page.setViewportSize({ width, height: 812 });
      await expect.poll(() => page.evaluate(layoutFaults, EXAMPLES), `${width} points wide`).toEqual([]);
    }
  });
}

/** Buttons of which a part that is seen belongs to the touch area of another one. */
const coveredButtons = () => {
  const found: string[] = [];
  const BUTTONS = 'button, [role=button], [role=radio], [role=tab], [role=menuitem]';
  for (const button of document.querySelectorAll<HTMLElement>(`[data-testid="example"] :is(${BUTTONS})`)) {
    const { left, top, width, height } = button.getBoundingClientRect();
    for (const [x, y] of [0.05, 0.5, 0.95].flatMap((x) => [0.05, 0.5, 0.95].map((y) => [x, y] as const))) {
      const touched = document.elementFromPoint(left + width * x, top + height * y)?.closest(BUTTONS);
      if (touched && touched !== button) found.push(`${button.ariaLabel ?? button.textContent} at ${x}, ${y}`);
    }
  }
  return found;
};

for (const folder of ['bars', 'buttons', 'dialog', 'form', 'input', 'list', 'tray']) {
  test(`every button gets the touches on all that is seen of it: ${folder}`, async ({ page }) => {
    await page.setViewportSize({ width: 320, height: 4000 });
    await page.goto(`/?example=${folder}/`);
    await expect(page.getByRole('button').first()).toBeVisible();
    expect(await page.evaluate(coveredButtons)).toEqual([]);
  });
}

test('a double tap opens a card or a sheet, and chooses nothing in a menu', async ({ page }) => {
  await page.goto('/?example=popup/');
  const card = page.getByRole('dialog');
  await expect(card).toBeVisible();
  await page.keyboard.press('Escape');
  await expect(card).toHaveCount(0);
  const announcement = page.getByRole('button', { name: 'Announcement' });
  await tapQuickly(page, announcement, announcement);
  await card.click({ trial: true }); // It has come to rest.
  await page.keyboard.press('Escape');
  const more = page.getByRole('button', { name: 'More' });
  await tapQuickly(page, more.first(), more.first());
  await page.getByRole('button', { name: 'Cancel' }).click();
  await expect(card).toHaveCount(0);

  const menu = more.last();
  const icon = await menu.boundingBox();
  await menu.tap();
  await expect
    .poll(async () => {
      const box = await page.getByRole('menu').boundingBox();
      return box && icon && (box.y >= icon.y + icon.height || box.y + box.height <= icon.y);
    })
    .toBe(true);
});

test('a list that is pulled down is loaded again', async ({ page }) => {
  await page.goto('/?example=bars/list-that-is-pulled');
  const list = examples(page);
  await expect(list).toHaveText(/^0/);
  const { x, y } = (await list.boundingBox()) ?? { x: 0, y: 0 };
  await drag(page, { x: x + 50, y: y + 20 }, { x: x + 50, y: y + 160 });
  await expect(list.getByRole('progressbar')).toBeVisible();
  await expect(list).toHaveText(/^1/);
  await expect(list.getByRole('progressbar')).toHaveCount(0);
});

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
  await page.getByRole('dialog').click({ trial: true }); // It has come to rest.
  await page.waitForTimeout(300); // A tap that follows at once is taken for the second half of a double tap.
  const beneath = await second?.boundingBox();
  await page.touchscreen.tap((beneath?.x ?? 0) + 20, (beneath?.y ?? 0) + 10);
  await expect(page.getByRole('dialog')).toHaveCount(0);
});

test('the line under the open tab slides to the tab that is tapped, and is as wide', async ({ page }) => {
  await page.goto('/?example=bars/tabs-within');
  const place = async (element: Locator) => {
    const { x = 0, width = 0 } = (await element.boundingBox()) ?? {};
    return [Math.round(x), Math.round(width)];
  };
  const line = page.getByTestId('open-tab-line');
  const tabs = page.getByRole('tab');
  for (const tab of [tabs.last(), tabs.first()]) {
    await tab.tap();
    await expect.poll(() => place(line)).toEqual(await place(tab));
  }
});

test('a bar goes while its list is scrolled down and returns on the way up', async ({ page }) => {
  await page.goto('/?example=bars/bar-that-hides');
  const bar = page.getByRole('heading', { name: 'Posts' });
  await examples(page).hover();
  await page.mouse.wheel(0, 400);
  await expect(bar).not.toBeInViewport();
  await page.mouse.wheel(0, -10);
  await expect(bar).toBeInViewport({ ratio: 1 });
});

test('two thousand members keep only the rows near the window', async ({ page }) => {
  await page.goto('/?members=2000');
  const rows = page.getByTestId('online-dot');
  await expect(rows.first()).toBeVisible();
  await page.mouse.move(180, 400);
  await expect(async () => {
    await page.mouse.wheel(0, 1000);
    const last = await page
      .getByText(/^#\d+$/)
      .last()
      .textContent();
    expect(Number(last?.slice(1))).toBeGreaterThan(150);
  }).toPass({ intervals: [50] });
  expect(await rows.count()).toBeLessThan(60);
});
