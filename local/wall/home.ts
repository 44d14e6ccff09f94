import type { BlogApi, NewsApi, WidgetApi } from '../../app/wall/WallApi';
import type { Answer, Endpoints } from '../core/endpoints';
import { members } from '../core/members';
import { checksum, picture } from '../core/pictures';
import { signedIn } from '../core/tokens';
import { ARTICLES, NEWS } from './articles';

/** What the home page shows beside posts. */
export const homeEndpoints: Endpoints = {
  'GET /api/news/:kind': (call): Answer<typeof NewsApi.QueryBanners> => {
    signedIn(call);
    return {
      news: NEWS.map(({ key, title, excerpt, image, isBlog }, at) => ({
        news_id: 301 + at,
        image_l: { ...picture(image), width: 1060, height: 400 },
        title,
        subtitle: excerpt,
        content_type: isBlog ? 'link' : 'content',
        url_key: key,
        link: isBlog ? `${call.origin}/blog` : null,
      })),
    };
  },

  'POST /api/blog002': (call): Answer<typeof BlogApi.queryV2> => {
    signedIn(call);
    const { items, meta_page } = call.page(
      ARTICLES.map(({ key, title, author, image: file, excerpt }, at) => {
        const { id: member_id, username, avatar: profile_picture } = members(call.world).get(author);
        const image = file && { ...picture(file), width: 800, height: 450 };
        const readers = checksum(title) % 4000;
        return {
          blog_post_id: 601 + at,
          url_key: key,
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
