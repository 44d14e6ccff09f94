import { BaseService } from '../core/requests/BaseService';
import { asListOf } from '../core/utils/kinds';
import { Course } from './Course';
import { type CourseFilter, CourseRequests } from './CourseRequests';

export const { SORTED_BY: SEARCH_SORTED_BY, COURSE_FORM } = CourseRequests.Search;
type SortType = (typeof SEARCH_SORTED_BY)[keyof typeof SEARCH_SORTED_BY];

/** Where coaches offer their courses. */
class CourseApiClass extends BaseService {
  /** Never fails: `failed` tells a page that couldn't be read from an empty one. */
  query = async (
    filters: CourseFilter,
    searchString: string | undefined,
    sortType: SortType | undefined,
    limit: number,
    page: number,
  ) => {
    const request = new CourseRequests.Search(filters, searchString, sortType, limit, page);
    const { entries: courses, ...meta } = await this.readPage(request, (reply) =>
      asListOf(Course.fromJSON)(reply.courses ?? []),
    );
    return { courses, ...meta };
  };
}

export const CourseApi = new CourseApiClass();
