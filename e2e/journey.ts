import { test as base, expect, type Page } from '@playwright/test';
import type { RecordedCall } from '../local/core/Services';

/** The local services as a journey uses them: they forget everything before each one. */
export class LocalServices {
  constructor(private readonly page: Page) {}

  async tell(name: string, values: object = {}) {
    const reply = await this.page.request.post(`/local/${name}`, { data: values });
    expect(reply.ok(), await reply.text()).toBe(true);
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

export { expect };
