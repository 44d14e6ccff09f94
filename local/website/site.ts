import type { Hono } from 'hono';
import { html } from 'hono/html';
import { confirmEmail } from '../account/mails';
import type { Services } from '../core/Services';
import { pictureFile } from '../images/pictureFile';
import { page, withoutLocale } from './page';

/** The pages of the main site that the app opens in a browser: what they are about stands in their place. */
const PAGES: readonly [path: RegExp, title: string, text: string][] = [
  [
    /^\/policy\/privacy-policy$/,
    'Privacy policy',
    'The local services keep everything in memory and forget it when they end.',
  ],
  [/^\/policy\/member-terms-of-use$/, 'Terms of use', 'Play fair. The real terms stand on the real site.'],
  [
    /^\/(support|contact-us)$/,
    'Support',
    'What members send to the support shows up on the page of the local services.',
  ],
  [/^\/news\/news-home\/[^/]+$/, 'News', 'An article of the main site.'],
  [/^\/blog\/detail\/[^/]+$/, 'Blog', 'An article of the main site.'],
  [/^\/post\/[^/]+$/, 'Shared post', 'A post as visitors without the app see it.'],
  [/^\/team\/my-team\/[^/]*$/, 'Team', 'A team as visitors without the app see it.'],
  [/^\/club\/my-club\/[^/]+$/, 'Club', 'A club as visitors without the app see it.'],
  [/^\/player\/[^/]+\/resume$/, 'Player', 'Where members enter their results by hand.'],
  [/^\/statistics\/.+$/, 'Statistics', 'The figures of one player in one game.'],
  [/^\/course\/specificcourse\/[^/]+$/, 'Course', 'A course that can be booked.'],
  [/^\/talvenex$/, 'Talvenex', 'What the translation service does.'],
];

export function addWebsite(app: Hono, services: Services) {
  app.get('/confirm-email', (context) => {
    const isDone = confirmEmail(services.world, context.req.query('token') ?? '');
    const text = isDone
      ? 'Your address is confirmed. The app goes on as soon as you are signed in.'
      : 'This link is unknown.';
    return context.html(page('Vantora', html`<p>${text}</p>`), isDone ? 200 : 404);
  });

  // The picture that stands for all games in pickers.
  app.get('/static/media/all_games.1d7e14a6.png', async (context) => {
    const file = await pictureFile('games/all/icon');
    return file ? context.body(file, 200, { 'Content-Type': 'image/webp' }) : context.notFound();
  });

  app.get('*', (context, next) => {
    const path = withoutLocale(context.req.path);
    const found = PAGES.find(([pattern]) => pattern.test(path));
    if (!found) return next();
    const [, title, text] = found;
    return context.html(page(title, html`<p>${text}</p><p><code>${context.req.path}</code></p>`));
  });
}
