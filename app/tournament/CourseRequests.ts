import { ApiRequest } from '../core/requests/ApiRequest';
import type { PageMetaJSON } from '../core/requests/BaseService';
import type { CourseJSON } from './Course';

const SORTED_BY = {
  MOST_RECENT: 'most-recent',
  MOST_REVIEWED: 'most-reviewed',
  MOST_COLLECTED: 'most-collected',
  MOST_POPULAR: 'most-popular',
  HIGHEST_RATING: 'highest-rating',
} as const;

const COURSE_FORM = { SPECTATED: 'spectated', REPLAY_ANALYSIS: 'replay_analysis', PLAY_WITH: 'play_with' } as const;

/** Which courses a search wants; what is left out doesn't matter to it. */
export interface CourseFilter {
  gameCode?: string;
  languageCode?: string;
  courseForm?: string;
  /** "true" or "false", as texts. */
  isGroupCourse?: string;
  tutorUsername?: string;
  platform?: string;
}

class Search extends ApiRequest<{ courses: readonly CourseJSON[]; meta_page: PageMetaJSON }> {
  static readonly SORTED_BY = SORTED_BY;
  static readonly COURSE_FORM = COURSE_FORM;
  override readonly isWrite = false;

  constructor(
    filters: CourseFilter,
    searchString: string | undefined,
    sortType: (typeof SORTED_BY)[keyof typeof SORTED_BY] | undefined,
    limit: number,
    page: number,
  ) {
    super('post', '/api/v2/course/course-list', false, true);
    this.addQueryMap({ _limit: limit, _pageno: page });
    this.addData({
      search_string: searchString,
      game_code: filters.gameCode,
      course_language_code: filters.languageCode,
      course_form: filters.courseForm,
      is_group_course: filters.isGroupCourse,
      tutor_username: filters.tutorUsername,
      sort_type: sortType,
      platform_code: filters.platform,
    });
  }
}

export const CourseRequests = { Search };
