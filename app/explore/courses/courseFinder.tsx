import { tracker } from '../../core/analytics/tracker';
import { PAGE_SIZE } from '../../core/constants/socialConstants';
import { SUGGESTER_TYPE } from '../../core/search/SuggesterFactory';
import { I18n } from '../../core/texts/I18n';
import { COURSE_FORM, CourseApi, SEARCH_SORTED_BY } from '../../tournament/CourseApi';
import { CourseCard } from '../../tournament/CourseCard';
import { CourseItemViewModel } from '../../tournament/CourseItemViewModel';
import type { CourseFilter } from '../../tournament/CourseRequests';
import { courseFormIcon, courseTypeIcons } from '../../tournament/courseIcons';
import { TournamentSkeleton } from '../../tournament/TournamentListItem';
import type { Finder } from '../Finder';
import { gameRow, getFilterValue, languageRow, menuRow, platformRow, sortingRow } from '../filterValues';

const all = () => ({ ID: '-1', name: I18n.t('all') });

export const courseFinder: Finder<CourseItemViewModel> = {
  name: 'course',
  placeholder: 'explore_search_course_placeholder',
  emptyText: 'no_data_common',
  suggesterType: SUGGESTER_TYPE.COURSE,

  getFilters: () => [
    sortingRow(SEARCH_SORTED_BY.MOST_POPULAR, [
      [SEARCH_SORTED_BY.MOST_RECENT, 'explore_filter_most_recent'],
      [SEARCH_SORTED_BY.MOST_REVIEWED, 'explore_filter_most_review'],
      [SEARCH_SORTED_BY.MOST_COLLECTED, 'explore_filter_most_collected'],
      [SEARCH_SORTED_BY.MOST_POPULAR, 'explore_filter_most_popular'],
      [SEARCH_SORTED_BY.HIGHEST_RATING, 'explore_filter_highest_rating'],
    ]),
    gameRow(),
    platformRow(),
    languageRow(),
    menuRow({
      id: 'type',
      title: I18n.t('explore_filter_course_type'),
      options: [
        all(),
        { ID: 'false', name: I18n.t('explore_filter_1v1'), icon: courseTypeIcons.SINGLE },
        { ID: 'true', name: I18n.t('explore_filter_group'), icon: courseTypeIcons.GROUP },
      ],
      analyze: 'courseType',
    }),
    menuRow({
      id: 'form',
      title: I18n.t('explore_filter_course_form'),
      options: [
        all(),
        ...[
          [COURSE_FORM.SPECTATED, 'explore_filter_specated'] as const,
          [COURSE_FORM.REPLAY_ANALYSIS, 'explore_filter_replay_analysis'] as const,
          [COURSE_FORM.PLAY_WITH, 'explore_filter_play_with'] as const,
        ].map(([ID, text]) => ({ ID, name: I18n.t(text), icon: courseFormIcon[ID] })),
      ],
      analyze: 'courseForm',
    }),
  ],

  async find({ game, platform, language, type, form, sorting }, page, keyword) {
    const asked: CourseFilter = {
      gameCode: getFilterValue(game),
      platform: getFilterValue(platform),
      languageCode: getFilterValue(language),
      courseForm: getFilterValue(form),
      isGroupCourse: getFilterValue(type),
    };
    const order = getFilterValue(sorting) as (typeof SEARCH_SORTED_BY)[keyof typeof SEARCH_SORTED_BY];
    const { courses, ...meta } = await CourseApi.query(asked, keyword, order, PAGE_SIZE.COURSE_LIST, page);
    return { ...meta, rows: courses.map((course) => new CourseItemViewModel(course)) };
  },

  reportSearch: (keyword) => tracker.searchCourse(keyword),
  drawCard: (card, searchText) => <CourseCard data={card} searchText={searchText} />,
  skeleton: TournamentSkeleton,
};
