import { test as base, expect, type Page } from '@playwright/test';
import { LOCAL_PASSWORD } from '../local/core/members';
import type { RecordedCall } from '../local/core/Services';

/** The local services as a journey uses them: they forget everything before each one. */
export class LocalServices {
  constructor(private readonly page: Page) {}

  async tell(name: string, values: object = {}) {
    const reply = await this.page.request.post(`/local/${name}`, { data: values });
    expect(reply.ok(), await reply.text()).toBe(true);
  }

  /** What the server would have sent, newest first. */
  async mails(): Promise<{ to: string; subject: string; link: string }[]> {
    return (await this.page.request.get('/local/mails')).json();
  }

  async calls(path: string): Promise<RecordedCall[]> {
    return (await this.page.request.get('/local/calls', { params: { path } })).json();
  }
}

export const test = base.extend<{ local: LocalServices }>({
  local: [
    async ({ page }, use) => {
      const local = new LocalServices(page);
      await local.tell('reset');
      await use(local);
    },
    { auto: true },
  ],
});

export const field = (page: Page, name: string) => page.getByRole('textbox', { name, exact: true });
export const button = (page: Page, name: string) => page.getByRole('button', { name, exact: true });

/** Signs a member in, from the sign-in page on. */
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
