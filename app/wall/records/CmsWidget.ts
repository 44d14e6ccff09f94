import { type ImageInfo, type ImageInfoJSON, imageFromJSON } from '../../core/records/ImageInfo';

export interface CmsWidgetJSON {
  cms_widget_id?: number | string;
  content?: string;
  exposure_start_at?: string | null;
  exposure_end_at?: string | null;
  image?: ImageInfoJSON | null;
  link?: string | null;
  title?: string;
  widget_type?: string;
}

/** What is announced on the home page. All fields are empty when there is nothing. */
export class CmsWidget {
  readonly cmsWidgetId?: number | string;
  readonly content?: string;
  readonly exposureStartAt?: string | null;
  readonly exposureEndAt?: string | null;
  readonly image: ImageInfo | null = null;
  readonly link?: string | null;
  readonly title?: string;
  readonly widgetType?: string;

  constructor(fields: Partial<CmsWidget> | null = null) {
    Object.assign(this, fields);
  }

  static fromJSON(json: CmsWidgetJSON | null | undefined): CmsWidget {
    return new CmsWidget(
      json && {
        cmsWidgetId: json.cms_widget_id,
        content: json.content,
        exposureStartAt: json.exposure_start_at,
        exposureEndAt: json.exposure_end_at,
        image: imageFromJSON(json.image),
        link: json.link,
        title: json.title,
        widgetType: json.widget_type,
      },
    );
  }
}
