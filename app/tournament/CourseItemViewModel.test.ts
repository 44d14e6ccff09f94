import { useLocalServices } from '../../local/testing';
import { AppService } from '../core/app/AppService';
import { Course } from './Course';
import { CourseItemViewModel, languageIcon, starsOf } from './CourseItemViewModel';

const local = useLocalServices();

const card = (changes = {}) =>
  new CourseItemViewModel(
    Course.fromJSON({
      course_id: 1,
      course_name: 'Map control',
      course_serial: 'a/b',
      course_form: 'play_with',
      game_code: 'lol',
      platform_code: 'pc',
      is_group_course: true,
      rating: { rating_count: 12, star_average: 4 },
      tutor: { type: 'member', id: 1, url_key: 'iris_coach', name: 'Coach Iris' },
      ...changes,
    }),
  );

it.each([
  [0, '-----'],
  [2, '**---'],
  ['3.2', '***+-'],
  [3.5, '***+-'],
  [3.6, '****-'],
  [5, '*****'],
  ['', '-----'],
  [-1, '-----'],
  [7.5, '*****'],
])('an average of %j is shown as %s', (average, expected) => {
  const signs = { FULL: '*', HALF: '+', BLANK: '-' };
  const stars = starsOf(average).map((star) => signs[star]);
  expect(stars.join('')).toBe(expected);
});

it('says what it is about, and opens its page on the site', () => {
  const open = jest.spyOn(AppService, 'openInAppBrowser').mockResolvedValue();
  expect(card({ course_language_code: 'zh_TW' }).courseLanguageCode).toBe(languageIcon.zh);
  const plain = card({ course_form: 'dancing' });
  expect([plain.courseLanguageCode, plain.formIcon, plain.tutor.nickname]).toEqual([
    undefined,
    undefined,
    'Coach Iris',
  ]);
  plain.onCardClick();
  expect(open.mock.calls[0]?.[0]).toMatch(new RegExp(`^${local.url}/.*course/specificcourse/a%2Fb\\?platform=`));
});
