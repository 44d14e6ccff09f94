import type { BlogApi, NewsApi, WidgetApi } from '../../app/wall/WallApi';
import type { Answer, Endpoints } from '../core/endpoints';
import { members } from '../core/members';
import { checksum, picture } from '../core/pictures';
import { signedIn } from '../core/tokens';

/** Their titles are written on their pictures: `npm run pictures`. */
const BANNERS: [file: string, title: string, subtitle: string, type: 'link' | 'content'][] = [
  ['open', 'The Winter Open begins', '45 teams, one final in Porto', 'content'],
  ['season', 'New season, new rewards', '30 levels of frames and stickers', 'content'],
  ['teams', 'Meet the teams of the year', 'And who to watch out for', 'link'],
];

const ARTICLES: [title: string, author: string, image: string | null, excerpt: string][] = [
  [
    'Five habits of calm players',
    'iris_coach',
    'posters/heartbeat',
    'The third one is breakfast. The fourth one is a second breakfast.',
  ],
  [
    'Inside the hall: how a final is built in thirty hours',
    'vantora.team',
    'events/hall',
    'Two kilometres of cable, and one adapter that nobody could find.',
  ],
  [
    'Warum gute Teams öfter verlieren wollen',
    'tankred',
    'posters/chart-line-down-2',
    'Wer nur gewinnt, hat sich die falschen Gegner gesucht.',
  ],
  [
    'A short history of the long overtime, told by those who were there and would rather not have been',
    'old_timer',
    null,
    'It began on a Friday. It was still going on when the cleaners came.',
  ],
  ['サポートの一日', 'sakura_88', 'posters/first-aid-kit-1', '朝起きて、味方を助けて、寝る。'],
  [
    'The keyboard that outlived four teams',
    'the.wall',
    'events/desk',
    'The letter W is gone. Nobody has ever walked backwards.',
  ],
  ['What coaches write down', 'kestrel', 'posters/notebook-1', 'Mostly times. Sometimes names. Once a recipe.'],
];

/** What the home page shows beside posts. */
export const homeEndpoints: Endpoints = {
  'GET /api/news/:kind': (call): Answer<typeof NewsApi.QueryBanners> => {
    signedIn(call);
    return {
      news: BANNERS.map(([file, title, subtitle, content_type], at) => ({
        news_id: 301 + at,
        image_l: { ...picture(`banners/${file}`), width: 1060, height: 400 },
        title,
        subtitle,
        content_type,
        url_key: `news-${at + 1}`,
        link: content_type === 'link' ? `${call.origin}/blog` : null,
      })),
    };
  },

  'POST /api/blog002': (call): Answer<typeof BlogApi.queryV2> => {
    signedIn(call);
    const { items, meta_page } = call.page(
      ARTICLES.map(([title, author, file, excerpt], at) => {
        const { id: member_id, username, avatar: profile_picture } = members(call.world).get(author);
        const image = file && { ...picture(file), width: 800, height: 450 };
        const readers = checksum(title) % 4000;
        return {
          blog_post_id: 601 + at,
          url_key: `article-${at + 1}`,
          title,
          excerpt,
          author: { member_id, username, profile_picture, about_me: null },
          tags: [{ blog_tag_id: 1, blog_tag_name: 'Community' }],
          is_favorite: false,
          browse_count: readers,
          share_count: readers % 60,
          comment_count: readers % 17,
          post_date: call.world.hoursAgo(20 + at * 30),
          image_alt: title,
          ...(image && { image_l: image, image_s: image }),
        };
      }),
    );
    return { blog_posts: items, meta_page };
  },

  'POST /api/v1/widget/top': (call): Answer<typeof WidgetApi.get> => ({
    cms_widget_id: 41,
    title: 'The Winter Open begins',
    content: 'Forty-five teams, five days, one cup. Bring friends, water and a plan.',
    exposure_start_at: call.world.hoursAgo(48),
    exposure_end_at: call.world.hoursAgo(-240),
    image: picture('events/stage-45'),
    link: `${call.origin}/articles/winter-open`,
    widget_type: 'top',
  }),
};
