import type { Locator, Page } from '@playwright/test';

/** Fingers, for what Playwright's own taps don't do: they are quicker than its checks, and they stay on the glass. */

export interface Point {
  x: number;
  y: number;
}

export async function centre(element: Locator): Promise<Point> {
  const { x, y, width, height } = (await element.boundingBox()) ?? { x: 0, y: 0, width: 0, height: 0 };
  return { x: x + width / 2, y: y + height / 2 };
}

type Touch = (type: 'touchStart' | 'touchMove' | 'touchEnd', ...points: Point[]) => Promise<unknown>;

async function withFinger(page: Page, move: (touch: Touch) => Promise<unknown>) {
  const finger = await page.context().newCDPSession(page);
  await move((type, ...touchPoints) => finger.send('Input.dispatchTouchEvent', { type, touchPoints }));
  await finger.detach();
}

/** One tap after the other at once, as in a double tap, whatever the machine is busy with. */
export async function tapQuickly(page: Page, ...places: Locator[]) {
  for (const place of places) await place.scrollIntoViewIfNeeded();
  const points = await Promise.all(places.map(centre));
  await withFinger(page, (touch) =>
    Promise.all(points.flatMap((point) => [touch('touchStart', point), touch('touchEnd')])),
  );
}

/** Draws a finger over the page, from one point to another. */
export async function drag(page: Page, from: Point, to: Point) {
  const steps = 12;
  await withFinger(page, async (touch) => {
    await touch('touchStart', from);
    for (let step = 1; step <= steps; step++) {
      const part = step / steps;
      await touch('touchMove', { x: from.x + (to.x - from.x) * part, y: from.y + (to.y - from.y) * part });
      await page.waitForTimeout(16);
    }
    await touch('touchEnd');
  });
  // Chromium takes a touch that follows at once for a part of the same movement.
  await page.waitForTimeout(200);
}
