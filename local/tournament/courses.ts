import type { CourseRequests } from '../../app/tournament/CourseRequests';
import type { Answer, Endpoints } from '../core/endpoints';
import { games } from '../core/games';
import { holds, memberAvatar, members } from '../core/members';
import { picture } from '../core/pictures';
import { worldPart } from '../core/World';

const rows: [name: string, gameCode: string, tutor: string, language: string, form: string, average: number][] = [
  ['Map control in an hour', 'lol', 'iris_coach', 'en', 'replay_analysis', 4.8],
  ['Warding for people in a hurry', 'lol', 'iris_coach', 'zh_TW', 'play_with', 3.5],
  ['Scrims, and how to lose them well', 'dota2', 'kestrel', 'en', 'spectated', 5],
  ['Zielen lernen, ohne die Nachbarn zu wecken: ein Kurs für späte Stunden', 'csgo', 'gustav', 'de', 'play_with', 2.2],
  ['初心者のための立ち回り', 'apex', 'aiko.plays', 'ja', 'replay_analysis', 0],
  ['Drop, loot, live', 'pubg', 'old_timer', 'en', 'spectated', 4],
];

const courses = worldPart((world) =>
  Array.from({ length: 24 }, (_, at) => {
    const [name, gameCode, tutor, language, form, average] = rows[at % rows.length] as (typeof rows)[number];
    const round = Math.floor(at / rows.length);
    return {
      course_id: at + 1,
      course_name: round > 0 ? `${name} ${round + 1}` : name,
      course_serial: `course${at + 1}`,
      course_images: at % 6 === 5 ? [] : [picture(`covers/course-${at + 1}`)],
      course_form: form,
      is_group_course: at % 2 === 0,
      course_language_code: language,
      game_code: gameCode,
      platform_code: games.find(({ code }) => code === gameCode)?.platforms[0] ?? 'pc',
      rating: { rating_count: average ? 3 + at * 7 : 0, star_average: average },
      tutor: memberAvatar(members(world).get(tutor)),
      unit_price: 10 + at,
      currency_code: 'USD',
    };
  }),
);

export const courseEndpoints: Endpoints = {
  'POST /api/v2/course/course-list': (call): Answer<typeof CourseRequests.Search> => {
    const isWanted = (field: string, value: string | boolean) =>
      !call.has(field) || String((call.body as Record<string, unknown>)[field]) === String(value);
    const found = courses(call.world).filter(
      (course) =>
        holds(course.course_name, call.optionalText('search_string') ?? '') &&
        isWanted('game_code', course.game_code) &&
        isWanted('course_language_code', course.course_language_code) &&
        isWanted('course_form', course.course_form) &&
        isWanted('is_group_course', course.is_group_course) &&
        isWanted('tutor_username', course.tutor.url_key) &&
        isWanted('platform_code', course.platform_code),
    );
    const { items, meta_page } = call.page(found);
    return { courses: items, meta_page };
  },
};
