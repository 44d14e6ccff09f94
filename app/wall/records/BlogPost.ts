import { AppManager } from '../../core/app/AppManager';
import type { ImageInfoJSON } from '../../core/records/ImageInfo';
import { readTime } from '../../core/utils/dates';

type Id = number | string;

interface BlogImageJSON {
  image_id: Id;
  uri: string;
  width: number;
  height: number;
}

export interface BlogPostJSON {
  blog_post_id: Id;
  url_key: string;
  title: string;
  excerpt?: string;
  author: { member_id: Id; username: string; profile_picture?: ImageInfoJSON | null; about_me?: string | null };
  tags?: readonly { blog_tag_id: Id; blog_tag_name: string }[] | null;
  is_favorite?: boolean;
  browse_count?: number;
  share_count?: number;
  comment_count?: number;
  post_date: string;
  image_alt?: string | null;
  image_l?: BlogImageJSON | null;
  image_s?: BlogImageJSON | null;
}

/** An article of the makers' blog. */
export class BlogPost {
  private constructor(json: BlogPostJSON) {
    const { author } = json;
    this.id = json.blog_post_id;
    this.urlKey = json.url_key;
    this.title = json.title;
    this.excerpt = json.excerpt;
    this.author = {
      id: author.member_id,
      username: author.username,
      avatar: author.profile_picture,
      aboutMe: author.about_me,
    };
    this.tags = (json.tags ?? []).map(({ blog_tag_id: id, blog_tag_name: name }) => ({ id, name }));
    this.isFavorite = json.is_favorite;
    this.browseCount = json.browse_count;
    this.shareCount = json.share_count;
    this.commentCount = json.comment_count;
    this.date = readTime(json.post_date);
    this.imageAlt = json.image_alt;
    this.imageL = readImage(json.image_l);
    this.imageS = readImage(json.image_s);
  }

  readonly id: Id;
  readonly urlKey: string;
  readonly title: string;
  readonly excerpt?: string;
  readonly author: { id: Id; username: string; avatar?: ImageInfoJSON | null; aboutMe?: string | null };
  readonly tags: readonly { id: Id; name: string }[];
  readonly isFavorite?: boolean;
  readonly browseCount?: number;
  readonly shareCount?: number;
  readonly commentCount?: number;
  readonly date: Date;
  readonly imageAlt?: string | null;
  /** Large and small, with absolute addresses. */
  readonly imageL?: BlogImage;
  readonly imageS?: BlogImage;

  static fromJSON(json: BlogPostJSON): BlogPost {
    return new BlogPost(json);
  }
}

interface BlogImage {
  id: Id;
  uri: string;
  width: number;
  height: number;
}

const readImage = (image: BlogImageJSON | null | undefined): BlogImage | undefined =>
  image
    ? {
        id: image.image_id,
        uri: AppManager.getAbsoluteURL(image.uri),
        width: image.width,
        height: image.height,
      }
    : undefined;
