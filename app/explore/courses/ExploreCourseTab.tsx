import type { ScreenComponentProps } from '../../core/navigation/BaseScreen';
import type { CourseItemViewModel } from '../../tournament/CourseItemViewModel';
import { ExploreList } from '../ExploreList';
import { courseFinder } from './courseFinder';

/** Explore doesn't show it: no tab of its own has courses yet. */
export class ExploreCourseTab extends ExploreList<CourseItemViewModel> {
  constructor(props: ScreenComponentProps) {
    super(props, courseFinder);
  }
}
