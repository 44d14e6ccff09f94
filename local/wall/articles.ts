import type { Hono } from 'hono';
import { html } from 'hono/html';
import { page, withoutLocale } from '../website/page';

interface Article {
  /** What its address ends with. */
  key: string;
  title: string;
  excerpt: string;
  /** Its picture at the image server. */
  image: string | null;
  text: string[];
}

/** What the head of the home page announces. The titles are also written on the pictures: `npm run pictures`. */
export const NEWS: readonly (Article & { image: string; isBlog?: boolean })[] = [
  {
    key: 'winter-open',
    title: 'The Winter Open begins',
    excerpt: '45 teams, one final in Porto',
    image: 'banners/open',
    text: [
      'Forty-five teams meet for five days. On the last evening two of them are left, the lights go down in Porto, and somebody in row 14 spills a drink. It happens every year.',
      'Any team of three can sign up in the app, under Explore. Bring verified ids, warm gloves, and a plan for when the plan fails.',
    ],
  },
  {
    key: 'new-season',
    title: 'New season, new rewards',
    excerpt: '30 levels of frames and stickers',
    image: 'banners/season',
    text: [
      'Season 7 has thirty levels. The first one is yours already, for turning up. Missions take you to the others: a first post, a team, a tournament.',
      'What you win you keep. What you lose, we have already forgotten.',
    ],
  },
  {
    key: 'teams-of-the-year',
    title: 'Meet the teams of the year',
    excerpt: 'And who to watch out for',
    image: 'banners/teams',
    text: [],
    isBlog: true,
  },
];

export const ARTICLES: readonly (Article & { author: string })[] = [
  {
    key: 'calm-players',
    title: 'Five habits of calm players',
    author: 'iris_coach',
    image: 'posters/heartbeat',
    excerpt: 'The third one is breakfast. The fourth one is a second breakfast.',
    text: [
      'They warm up. They drink water. They have breakfast, and when a match goes to the last round they have had two.',
      'The fifth habit is the hardest: after a defeat they say "well played", and five minutes later they mean it.',
    ],
  },
  {
    key: 'inside-the-hall',
    title: 'Inside the hall: how a final is built in thirty hours',
    author: 'vantora.team',
    image: 'events/hall',
    excerpt: 'Two kilometres of cable, and one adapter that nobody could find.',
    text: [
      'At six in the morning the hall belongs to a man with a broom. Thirty hours later it belongs to 4,200 people and ten players who can’t hear any of them.',
      'In between lie two kilometres of cable, forty pizzas, and one adapter. It was in the pocket of the man with the broom.',
    ],
  },
  {
    key: 'warum-verlieren',
    title: 'Warum gute Teams öfter verlieren wollen',
    author: 'tankred',
    image: 'posters/chart-line-down-2',
    excerpt: 'Wer nur gewinnt, hat sich die falschen Gegner gesucht.',
    text: [
      'Wir haben im letzten Jahr 61 Übungsspiele verloren. Es war unser bestes Jahr.',
      'Wer nur gewinnt, hat sich die falschen Gegner gesucht. Wer nur verliert, auch. Dazwischen liegt das Training.',
    ],
  },
  {
    key: 'long-overtime',
    title: 'A short history of the long overtime, told by those who were there and would rather not have been',
    author: 'old_timer',
    image: null,
    excerpt: 'It began on a Friday. It was still going on when the cleaners came.',
    text: [
      'It began on a Friday, at nine. By midnight the commentators had run out of words, by two they had run out of water.',
      'Nobody remembers who won. Everybody remembers the cleaner who asked whether we needed the light.',
    ],
  },
  {
    key: 'support-no-ichinichi',
    title: 'サポートの一日',
    author: 'sakura_88',
    image: 'posters/first-aid-kit-1',
    excerpt: '朝起きて、味方を助けて、寝る。',
    text: [
      '朝起きて、味方を助けて、昼を食べて、味方を助けて、寝る。',
      '「ありがとう」と言われる日は、年に三回くらいあります。',
    ],
  },
  {
    key: 'the-keyboard',
    title: 'The keyboard that outlived four teams',
    author: 'the.wall',
    image: 'events/desk',
    excerpt: 'The letter W is gone. Nobody has ever walked backwards.',
    text: [
      'It was bought second-hand, by a team that has since disbanded. So have the next three. The keyboard is doing fine.',
      'The letter W is gone. That is why none of us has ever walked backwards.',
    ],
  },
  {
    key: 'what-coaches-write',
    title: 'What coaches write down',
    author: 'kestrel',
    image: 'posters/notebook-1',
    excerpt: 'Mostly times. Sometimes names. Once a recipe.',
    text: [
      'I asked five coaches for their notebooks. Mostly there are times in them, sometimes names, often the same name.',
      'In one there was a recipe for lentil soup. That team has won three cups.',
    ],
  },
];

const picture = (image: string | null) => image && html`<img src="/images/${image}.webp" alt="" />`;

/** What linked pages tell about themselves, for those who show a link. */
const about = ({ title, excerpt, image }: Article) =>
  html`<meta property="og:title" content="${title}" /><meta property="og:description" content="${excerpt}" />
    <meta property="og:image" content="/images/${image ?? 'events/stage'}.webp" />`;

const ADDRESS = /^\/(?:news\/news-home|blog\/detail|articles)\/([^/]+)$/;

/** The pages behind banners, articles of the blog and links in posts. */
export function addArticles(app: Hono) {
  app.get('*', (context, next) => {
    const path = withoutLocale(context.req.path);
    if (path === '/blog') {
      const rows = ARTICLES.map(
        ({ key, title, excerpt }) =>
          html`<a class="choice" href="/blog/detail/${key}"><b>${title}</b><br />${excerpt}</a>`,
      );
      return context.html(page('Blog', html`${rows}`));
    }
    const [, key] = ADDRESS.exec(path) ?? [];
    const article = [...NEWS, ...ARTICLES].find((each) => each.key === key);
    if (!article) return next();
    const text = article.text.map((paragraph) => html`<p>${paragraph}</p>`);
    return context.html(page(article.title, html`${about(article)}${picture(article.image)}${text}`));
  });
}
