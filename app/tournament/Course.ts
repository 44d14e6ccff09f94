import { AvatarInfo, type AvatarJSON } from '../core/records/AvatarInfo';
import { ImageInfo, type ImageInfoJSON } from '../core/records/ImageInfo';

type Id = string | number;

interface RatingJSON {
  rating_count: number;
  star_average: number | string;
}

export interface CourseJSON {
  course_id: Id;
  course_name: string;
  course_serial: Id;
  course_type?: string | null;
  status?: string | null;
  attended_students?: number | null;
  collected_count?: number | null;
  commission_rate?: number | string | null;
  course_description?: string | null;
  course_form: string;
  course_images?: readonly ImageInfoJSON[] | null;
  course_language_code?: string | null;
  currency_code?: string | null;
  game_code: string;
  is_collected?: boolean;
  is_group_course: boolean;
  maximum_students?: number | null;
  rating: RatingJSON;
  tutor: AvatarJSON;
  unit_price?: number | string | null;
  review_comments?: unknown;
  platform_code: string;
}

class Rating {
  readonly count!: number;
  /** Stars, from 0 to 5. */
  readonly average!: number | string;

  constructor(fields: Rating) {
    Object.assign(this, fields);
  }

  static fromJSON(json: RatingJSON): Rating {
    return new Rating({ count: json.rating_count, average: json.star_average });
  }
}

/** A course that a coach offers. */
export class Course {
  static readonly Rating = Rating;

  readonly id!: Id;
  readonly name!: string;
  /** Names the course in addresses. */
  readonly serial!: Id;
  readonly type?: string | null;
  readonly status?: string | null;
  readonly attendedStudents?: number | null;
  readonly collectedCount?: number | null;
  readonly commissionRate?: number | string | null;
  readonly description?: string | null;
  /** One of `COURSE_FORM`. */
  readonly form!: string;
  readonly images!: readonly ImageInfo[];
  /** Begins with the two letters of a language. */
  readonly languageCode?: string | null;
  readonly currencyCode?: string | null;
  readonly gameCode!: string;
  readonly isCollected?: boolean;
  readonly isGroupCourse!: boolean;
  readonly maximumStudents?: number | null;
  readonly rating!: Rating;
  readonly tutor!: AvatarInfo;
  readonly unitPrice?: number | string | null;
  readonly reviewComments?: unknown;
  readonly platformCode!: string;

  constructor(fields: Omit<Course, never>) {
    Object.assign(this, fields);
  }

  static fromJSON(json: CourseJSON): Course {
    return new Course({
      id: json.course_id,
      name: json.course_name,
      serial: json.course_serial,
      type: json.course_type,
      status: json.status,
      attendedStudents: json.attended_students,
      collectedCount: json.collected_count,
      commissionRate: json.commission_rate,
      description: json.course_description,
      form: json.course_form,
      images: json.course_images?.map(ImageInfo.fromJSON) ?? [],
      languageCode: json.course_language_code,
      currencyCode: json.currency_code,
      gameCode: json.game_code,
      isCollected: json.is_collected,
      isGroupCourse: json.is_group_course,
      maximumStudents: json.maximum_students,
      rating: Rating.fromJSON(json.rating),
      tutor: AvatarInfo.fromJSON(json.tutor),
      unitPrice: json.unit_price,
      reviewComments: json.review_comments,
      platformCode: json.platform_code,
    });
  }
}
