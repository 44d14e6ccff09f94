import { join } from 'node:path';
import { type Browser, test as base, expect, type Page } from '@playwright/test';
import type { ParamsArgument } from '../app/core/navigation/RouteParams';
import { controlsOf } from '../local/controls';
import { LOCAL_PASSWORD } from '../local/core/members';
import { type LocalServices, startLocalServices } from '../local/server';

type StorageState = Awaited<ReturnType<ReturnType<Page['context']>['storageState']>>;

export type Local = ReturnType<typeof controlsOf>;

interface Journey {
  /** Who is signed in when the app opens, and not for the first time: `test.use({ member: 'kestrel' })`; else nobody. */
  member: string | null;
  /** The servers, which forget everything before each journey: let them fail, read what they got and what they mailed. */
  local: Local;
}

interface Worker {
  /** The folder of the build that is opened: the app's, unless a file asks for the widget catalogue. */
  build: string;
  /** Journeys run side by side, so each worker has servers of its own, on a free port. */
  services: LocalServices;
  signedIn: (member: string, locale: string | undefined) => Promise<StorageState>;
}

export const test = base.extend<Journey, Worker>({
  build: ['dist', { option: true, scope: 'worker' }],

  services: [
    async ({ build }, use) => {
      const services = await startLocalServices({ staticFolder: join(__dirname, '..', build) });
      await use(services);
      await services.close();
    },
    { scope: 'worker' },
  ],

  signedIn: [
    async ({ browser, services }, use) => {
      const states = new Map<string, Promise<StorageState>>();
      await use((member, locale) => {
        const key = `${member} ${locale}`;
        const state = states.get(key) ?? signInOnce(browser, services, member, locale);
        states.set(key, state);
        return state;
      });
    },
    { scope: 'worker' },
  ],

  baseURL: ({ services }, use) => use(services.url),

  member: [null, { option: true }],

  storageState: async ({ member, locale, signedIn }, use) => use(member ? await signedIn(member, locale) : undefined),

  page: async ({ page }, use) => {
    // While one page gives way to another, the app lets no tap open anything: a member waits for that, and so do actions.
    await page.addLocatorHandler(page.locator('html[aria-busy=true]'), async () => {});
    await use(page);
  },

  local: [
    // The sign-in belongs to what the servers forget.
    async ({ services, storageState: _ }, use) => {
      const local = controlsOf(() => services);
      local.reset();
      await use(local);
    },
    { auto: true },
  ],
});

/** What the app keeps on the device of somebody who has signed in, sent the tutorial away and read what is announced. */
async function signInOnce(browser: Browser, { url, services }: LocalServices, member: string, locale = 'en-US') {
  services.reset(); // The journey before this one may have left them failing.
  const context = await browser.newContext({ baseURL: url, locale, storageState: undefined });
  const page = await context.newPage();
  await page.goto('/');
  // By their purpose and place: their names depend on the language.
  await page.locator('input[autocomplete=username]').fill(member);
  await page.locator('input[type=password]').fill(LOCAL_PASSWORD);
  await page.locator('input[type=password]').press('Enter');
  const buttons = page.getByRole('button');
  for (const [number, choice] of [buttons.last(), buttons.last(), buttons.first()].entries()) {
    await page.getByRole('group', { name: `${number + 1} / 3` }).waitFor();
    await choice.click();
  }
  const announcement = page.getByRole('dialog');
  await announcement.waitFor();
  await page.keyboard.press('Escape');
  await announcement.waitFor({ state: 'detached' });
  await page.waitForLoadState('networkidle'); // The first visit of the home page is over.
  const state = await context.storageState();
  await context.close();
  return state;
}

/**
 * Opens a page by its route key, over the main tabs or the sign-in page, without the way that leads there. What the page
 * is opened with has to be plain data: a page that takes a view model is reached by taps.
 */
export async function openPage<Route extends string>(page: Page, route: Route, ...[params]: ParamsArgument<Route>) {
  const values = Object.entries(params ?? {}).map(([name, value]) => [name, JSON.stringify(value)]);
  await page.goto(`/?${new URLSearchParams([['open', route], ...values])}`);
}

export const field = (page: Page, name: string) => page.getByRole('textbox', { name, exact: true });
export const button = (page: Page, name: string) => page.getByRole('button', { name, exact: true });

/** A text of the page that is seen. Roles are looked for there alone; `getByText` also finds the pages beneath. */
export const text = (page: Page, words: string | RegExp) =>
  page.getByText(words, { exact: typeof words === 'string' }).and(page.locator(':not([aria-hidden=true] *)'));

/** Signs a member in by hand, from the sign-in page on. */
export async function signIn(page: Page, username = 'kestrel', password = LOCAL_PASSWORD) {
  await field(page, 'Username').fill(username);
  await field(page, 'Password').fill(password);
  await field(page, 'Password').press('Enter');
}

/** From the tutorial that greets a new member to the main tabs. */
export async function passTutorial(page: Page) {
  for (const number of [1, 2]) {
    await page.getByRole('group', { name: `${number} / 3` }).waitFor();
    await button(page, 'Next').click();
  }
  await button(page, 'Finish').click();
  await expect(page.getByRole('tab', { name: 'Me', exact: true })).toBeVisible();
}

export { expect };
