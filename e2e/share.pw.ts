import type { Page } from '@playwright/test';
import { button, expect, openPage, test, text } from './journey';
import { tapQuickly } from './touch';

/** Another app, and what it shares. */
async function share(page: Page, shared: Record<string, string>) {
  await page.goto('/local');
  await page.goto(`/share?${new URLSearchParams(shared)}`);
}
const expectClosed = (page: Page) => expect(page).toHaveURL(/\/local$/);

test.describe('signed in', () => {
  test.use({ member: 'kestrel' });

  test('a shared link outlives a failing server, and stands on the wall that was picked', async ({ page, local }) => {
    await share(page, { text: 'Who is in? https://example.com/couch-cup' });
    await button(page, '[Forum]Couch Legends').click();
    await expect(page.getByText('Couch cup', { exact: true })).toBeVisible();
    await expect(button(page, 'Send')).toBeDisabled();
    const topic = button(page, '* Select a Topic Tag');
    await tapQuickly(page, topic, topic); // The second half of a double tap chooses nothing.
    await page.getByRole('radio', { name: 'Tournament' }).click();

    local.fault({ answer: 'error', path: '/api/wall262' });
    await button(page, 'Send').click();
    await button(page, 'OK').click();
    await expect(page.getByRole('textbox')).toHaveValue('Who is in? https://example.com/couch-cup');
    await button(page, 'Send').click();
    await expectClosed(page);

    await openPage(page, 'ClubDetail', { urlKey: 'couchlegends' });
    await expect(text(page, /^Who is in\?/)).toBeVisible();
    expect(local.calls('/api/wall262').at(-1)?.body).toMatchObject({
      wall_type: 'club-forum',
      content_type: 'TS',
      share_links: [{ uri: 'https://example.com/couch-cup', title: 'Couch cup' }],
      topic_code: 'tournament',
    });
  });

  test('a shared video is found; given up, it can go to another wall', async ({ page, local }) => {
    await share(page, { text: 'What a play', url: 'https://youtu.be/last-second' });
    await button(page, '[VANTORA]Couch Legends').click();
    await expect(button(page, 'Remove')).toBeVisible();
    await page.keyboard.press('Escape');
    await button(page, 'Nightshift').click();
    await button(page, '* Select a Topic Tag').click();
    await page.getByRole('radio', { name: 'Highlights' }).click();
    await button(page, 'Send').click();
    await expectClosed(page);
    expect(local.calls('/api/wall262').map(({ body }) => body)).toEqual([
      expect.objectContaining({
        wall_type: 'team-post',
        content_type: 'TV',
        message: 'What a play',
        videos: [expect.objectContaining({ uri: 'https://youtu.be/last-second', title: 'Video last-second' })],
      }),
    ]);
  });

  test('a silent server does not hold up the start', async ({ page, local }) => {
    local.fault({ answer: 'silence', path: '/api/public/remote-config' });
    await share(page, { text: 'hello' });
    await button(page, 'Nightshift').click();
    await expect(page.getByRole('textbox')).toHaveValue('hello');
  });

  test('a start that fails says so and closes', async ({ page, local }) => {
    local.fault({ answer: 'cut', times: 0 });
    await share(page, { text: 'hello' });
    await expect(page.getByText('Network connectivity problems, please try again.')).toBeVisible();
    await expectClosed(page);
  });
});

test.describe('in teams, but in no club', () => {
  test.use({ member: 'mira_sup' });

  test('the teams are there to share to', async ({ page }) => {
    await share(page, { url: 'https://example.com/couch-cup' });
    await expect(button(page, 'Nightshift')).toBeVisible();
    await expect(button(page, 'HinterhofHelden')).toBeVisible();
    await button(page, 'Cancel').click();
    await expectClosed(page);
  });
});

test('whoever is signed out is told so, and the page closes', async ({ page }) => {
  await share(page, { text: 'hello' });
  await expect(page.getByText('Please sign in.')).toBeVisible();
  await expectClosed(page);
});
