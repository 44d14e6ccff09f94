import { useLocalServices } from '../../local/testing';
import { Event } from '../core/events/Event';
import { EventBus } from '../core/events/EventBus';
import { CourseApi, SEARCH_SORTED_BY } from './CourseApi';
import { TournamentApi } from './TournamentApi';
import { TournamentDetail } from './TournamentDetail';
import { TournamentPlayer, TournamentTeam } from './TournamentParticipants';

const local = useLocalServices();

const joined: unknown[] = [];
const onJoined = (event: { payload: unknown }) => joined.push(event.payload);
beforeEach(() => {
  joined.length = 0;
  EventBus.on(Event.Tournament, onJoined as never, 'test');
});
afterEach(() => EventBus.removeListener(Event.Tournament, onJoined as never, 'test'));

it('finds tournaments, and says how many there are', async () => {
  const found = await TournamentApi.search({ gameCode: 'lol', region: 'DE,JP', isPublished: true }, 'winter');
  expect(found).toMatchObject({ current: 1, pages: 1, total: 1 });
  const [tournament] = found.tournaments;
  expect(tournament).toMatchObject({ name: 'Winter Open', viewerStatus: null, regions: ['DE', 'PT', 'ES', 'FR'] });
  expect(tournament?.brackets[0]).toMatchObject({ type: 'double' });

  local.fault({ answer: 'odd', body: null });
  expect(await TournamentApi.search({})).toEqual({ tournaments: [], current: 0, pages: 0, total: 0 });
});

it('searches the battles of a club by its own words for how far they have come', async () => {
  const ofClub = (await TournamentApi.search({ isPublished: true }, 'Winter Open')).tournaments[0]?.club.id ?? 0;
  const { tournaments } = await TournamentApi.searchUpcominngBattlesByClubID(ofClub, 'open', 'newest');
  expect(tournaments.map(({ name }) => name)).toEqual(['Winter Open']);
  const query = { search_string: 'open', is_feature: 'false', is_published: 'true' };
  expect(local.calls('/api/v2/t8t/detail/search').at(-1)?.query).toEqual({
    ...query,
    club_id: String(ofClub),
    _limit: '50',
    _pageno: '1',
    status: 'upcoming',
  });
  await TournamentApi.searchUpcomingBattales('open');
  expect(local.calls('/api/v2/t8t/detail/search').at(-1)?.query).not.toHaveProperty('club_id');

  local.signIn();
  const lists = await TournamentApi.queryByClub(ofClub, false, 5, 1);
  expect([lists.t8t_upcoming[0]?.name, lists.t8t_completed]).toEqual(['Winter Open', []]);
  expect((await TournamentApi.queryByClub(ofClub, true, 5, 1)).t8t_completed[0]?.name).toBe('Autumn Cup');
});

it('reads everything about one tournament, and who takes part', async () => {
  local.signIn();
  const detail = await TournamentApi.queryInfo('t8t1');
  expect(detail).toBeInstanceOf(TournamentDetail);
  expect(detail).toMatchObject({ name: 'Winter Open', prizes: [], gameApiSetting: null, starterCount: 3 });
  expect(detail.requestTitles.map(({ type }) => type)).toEqual(['text', 'picture']);
  expect(detail.viewerStatus).toMatchObject({ isJoined: false, checkinType: 'null' });

  const teams = await TournamentApi.getParticipants('t8t1', null, 20, 3);
  expect(teams).toMatchObject({ current: 3, pages: 3, total: 45 });
  expect([teams.participants.length, teams.participants[0]]).toEqual([5, expect.any(TournamentTeam)]);
  const players = await TournamentApi.getParticipants('t8t9', 'Kestrel', 20, 1);
  expect(players.participants).toEqual([expect.any(TournamentPlayer)]);
  expect(players.participants[0]).toMatchObject({ nickname: 'Kestrel', username: 'kestrel' });

  local.fault({ answer: 'error' });
  expect(await TournamentApi.getParticipants('t8t1', null, 20, 1)).toMatchObject({ participants: [], pages: 0 });
  await expect(TournamentApi.queryInfo('..')).rejects.toThrow('invalid path segment');
  await TournamentApi.queryInfo('a/../b?c').catch(() => {});
  expect(local.calls().at(-1)?.path).toBe('/api/v2/t8t/detail/single-t8t/a%2F..%2Fb%3Fc');
});

it.each(['t8t_players', 't8t_teams'])('leaves out one of the %s who can not be read, and nobody else', async (list) => {
  local.signIn();
  const avatar = { type: 'member', id: 7, url_key: 'ada', name: 'Ada' };
  const body = { [list]: [{}, { avatar, team_players: [{}, { avatar }] }] };
  local.fault({ answer: 'odd', body });
  const { participants } = await TournamentApi.getParticipants('t8t1', null, 20, 1);
  const ada = { nickname: 'Ada' };
  expect(participants).toMatchObject([list === 't8t_teams' ? { urlKey: 'ada', players: [ada] } : ada]);
});

describe('a registration', () => {
  it('counts the pictures of all players, in the order in which it sends them', async () => {
    const { titleAns, images } = TournamentApi._getRequestTitleAns(
      [7, 8].map((memberId) => ({
        memberId,
        fields: [
          { type: 'text' as const, title: 'Shirt', answer: 'L' },
          { type: 'picture' as const, title: 'Photo', answer: memberId === 7 ? '/a.jpg' : 'file:///b.jpg' },
        ],
      })),
    );
    expect(images).toEqual(['file:///a.jpg', 'file:///b.jpg']);
    expect(titleAns.map(({ member_id, answers }) => [member_id, answers[1]?.image_index])).toEqual([
      [7, 0],
      [8, 1],
    ]);
    expect(titleAns[0]?.answers).toEqual([
      { title_name: 'Shirt', answer: 'L', image_index: null, type: 'text' },
      { title_name: 'Photo', answer: null, image_index: 0, type: 'picture' },
    ]);
  });

  it('of a player brings one answer, and tells the open pages once it was taken', async () => {
    const { memberID = 0 } = local.signIn();
    const answers = [{ memberId: memberID, fields: [{ type: 'text' as const, title: 'Legend', answer: 'Fox' }] }];
    await expect(TournamentApi.join1v1('t8t8', 'wrong', answers)).rejects.toMatchObject({ errorCode: 'T8T5016' });
    expect(joined).toEqual([]);

    await TournamentApi.join1v1('t8t8', 'kitsune', answers);
    expect(joined).toEqual([{ serial: 't8t8' }]);
    expect(local.calls('/api/v2/t8t/join/1v1/2/t8t8').at(-1)?.body).toEqual({
      join_code: 'kitsune',
      request_title_ans: { member_id: memberID, answers: [expect.objectContaining({ answer: 'Fox' })] },
    });
    expect((await TournamentApi.queryInfo('t8t8')).viewerStatus).toMatchObject({ isJoined: true, isRegister: true });
  });

  it('of a team says who starts, and leaves out what was not asked for', async () => {
    local.signIn();
    const status = await TournamentApi.queryTeamMemberStatus('t8t1', 501);
    const ids = status.map(({ id }) => id);
    expect(status[0]).toMatchObject({ username: 'kestrel', inGameId: 'kestrel' });
    const path = '/api/v2/t8t/join/tvt/2/t8t1';

    await TournamentApi.joinTvT('t8t1', 501, ids.slice(0, 2)).catch(() => {});
    expect(local.calls(path)[0]?.body).toEqual({ team_id: 501, starter: ids.slice(0, 2), bench: null });

    const fields = [{ type: 'picture' as const, title: 'Team photo', answer: 'data:image/jpeg,jpeg' }];
    await TournamentApi.joinTvT('t8t1', 501, ids.slice(0, 3), [], '', [{ memberId: ids[0] ?? 0, fields }]);
    const [, call] = local.calls(path);
    expect(call?.body).toMatchObject({ bench: [], request_title_ans: [{ member_id: ids[0] }] });
    expect(call?.files.answer_images).toEqual([expect.objectContaining({ name: 'imagefile' })]);
  });
});

it('lists courses, and gives an empty page when they can not be read', async () => {
  const { courses, pages, total } = await CourseApi.query({}, undefined, undefined, 10, 1);
  expect([courses.length, pages, total]).toEqual([10, 3, 24]);
  expect(courses[5]).toMatchObject({ images: [], tutor: { nickname: 'Old Timer (since the first LAN party)' } });
  expect(local.calls('/api/v2/course/course-list')[0]?.body).toEqual({});
  expect(local.calls('/api/v2/course/course-list')[0]?.headers.authorization).toBeUndefined();

  const { HIGHEST_RATING } = SEARCH_SORTED_BY;
  const group = await CourseApi.query({ isGroupCourse: 'false', gameCode: 'lol' }, 'ward', HIGHEST_RATING, 10, 1);
  expect(group.courses.map(({ isGroupCourse }) => isGroupCourse)).toEqual([false, false, false, false]);
  local.fault({ answer: 'refusal' });
  expect(await CourseApi.query({}, undefined, undefined, 10, 1)).toMatchObject({ courses: [], pages: 0, total: 0 });
});
