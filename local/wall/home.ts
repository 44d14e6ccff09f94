import type { BlogApi, NewsApi, WidgetApi } from '../../app/wall/WallApi';
import type { Answer, Endpoints } from '../core/endpoints';
import { members } from '../core/members';
import { picture } from '../core/pictures';
import { signedIn } from '../core/tokens';
import { photo } from '../images/photos';

const BANNERS: [title: string, subtitle: string, type: 'link' | 'content'][] = [
  ['The Winter Open begins', 'Sign up until Friday', 'content'],
  ['New season, new battle pass', '', 'content'],
  ['Meet the teams', 'Who to watch this year', 'link'],
];

const ARTICLES = [
  'Five habits of calm players',
  'Inside the hall: how a final is built in thirty hours',
  'Warum gute Teams öfter verlieren wollen',
  'A short history of the long overtime, told by those who were there and would rather not have been',
  'サポートの一日',
  'The keyboard that outlived four teams',
  'What coaches write down',
];

/** What the home page shows beside posts. */
export const homeEndpoints: Endpoints = {
  'GET /api/news/:kind': (call): Answer<typeof NewsApi.QueryBanners> => {
    signedIn(call);
    return {
      news: BANNERS.map(([title, subtitle, content_type], at) => ({
        news_id: 301 + at,
        image_l: { ...photo(`banner-${at}`), ...{ uri: `covers/banner-${at}.webp`, width: 800, height: 450 } },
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
    const { list } = members(call.world);
    const { items, meta_page } = call.page(
      ARTICLES.map((title, at) => {
        const { id: member_id, username, avatar: profile_picture } = list[8 + at] as (typeof list)[number];
        const image = { image_id: 700 + at, uri: `covers/article-${at}.webp`, width: 800, height: 450 };
        return {
          blog_post_id: 601 + at,
          url_key: `article-${at + 1}`,
          title,
          excerpt: 'Told by those who were there.',
          author: { member_id, username, profile_picture, about_me: null },
          tags: [{ blog_tag_id: 1, blog_tag_name: 'Community' }],
          is_favorite: false,
          browse_count: 100 * at,
          share_count: at,
          comment_count: at,
          post_date: call.world.hoursAgo(20 + at * 30),
          image_alt: title,
          // One article has no picture.
          ...(at !== 3 && { image_l: image, image_s: image }),
        };
      }),
    );
    return { blog_posts: items, meta_page };
  },

  'POST /api/v1/widget/top': (call): Answer<typeof WidgetApi.get> => ({
    cms_widget_id: 41,
    title: 'The Winter Open begins',
    content: 'Sixty-four teams, one cup. Sign up until Friday.',
    exposure_start_at: call.world.hoursAgo(48),
    exposure_end_at: call.world.hoursAgo(-240),
    image: picture('covers/winter-open'),
    link: `${call.origin}/articles/winter-open`,
    widget_type: 'top',
  }),
};
