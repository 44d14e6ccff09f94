import { AppManager } from '../../core/app/AppManager';
import { pathSegment } from '../../core/requests/pathSegment';
import { WebPageRequest } from '../../core/requests/WebPageRequest';

export interface NewsBannerJSON {
  news_id: number | string;
  image_l: { uri: string; width: number; height: number };
  title?: string | null;
  subtitle?: string | null;
  /** One of `NewsBanner.ContentType`. */
  content_type: string;
  url_key?: string | null;
  link?: string | null;
  index: number;
}

/** One of the large pictures at the top of the home feed. */
export class NewsBanner {
  static readonly ContentType = { Link: 'link', Content: 'content' } as const;

  private constructor(
    readonly id: number | string,
    readonly coverUrl: string,
    readonly width: number,
    readonly height: number,
    readonly title: string,
    readonly subtitle: string,
    readonly type: string,
    readonly urlKey: string | null,
    readonly link: string | null,
    readonly index: number,
  ) {}

  /** What a tap opens. */
  get url(): string | null {
    if (this.type === NewsBanner.ContentType.Link) return this.link;
    if (this.type !== NewsBanner.ContentType.Content) return null;
    return new WebPageRequest(`/news/news-home/${pathSegment(this.urlKey ?? '')}`).absoluteUri;
  }

  static fromJSON(json: NewsBannerJSON): NewsBanner {
    const { uri, width, height } = json.image_l;
    return new NewsBanner(
      json.news_id,
      AppManager.getAbsoluteURL(uri),
      width,
      height,
      json.title ?? '',
      json.subtitle ?? '',
      json.content_type,
      json.url_key ?? null,
      json.link ?? null,
      json.index,
    );
  }
}
