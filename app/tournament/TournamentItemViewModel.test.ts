import { useLocalServices } from '../../local/testing';
import { I18n } from '../core/texts/I18n';
import type { TournamentJSON } from './Tournament';
import { Tournament } from './Tournament';
import { TournamentItemViewModel } from './TournamentItemViewModel';

useLocalServices();

const HOUR = 3_600_000;
const inHours = (hours: number) => new Date(Date.now() + hours * HOUR + 1000).toISOString();

function card(lite: Partial<TournamentJSON['t8t_lite']> = {}, more: Partial<TournamentJSON> = {}) {
  return new TournamentItemViewModel(
    Tournament.fromJSON({
      t8t_id: 1,
      t8t_lite: {
        game_code: 'lol',
        name: 'Winter Open',
        is_league: false,
        t8t_serial: 'abc',
        t8t_format: 'TvT',
        status: 'registration_opened',
        event_start_at: '2027-03-06T18:30:00',
        registration_start_at: inHours(-48),
        registration_end_at: inHours(5 * 24),
        ...lite,
      },
      brackets: [],
      club: { club_id: 1, url_key: 'c', name: 'Club', club_avatar: { logo_image: { uri: 'logo.png' } } },
      ...more,
    }),
  );
}

it.each([
  [68, 90, 100, 'Registration opens in 2 days'],
  [10, 90, 100, 'Registration opens in 1 day'],
  [3, 90, 100, 'Registration opens today'],
  [-1, 120, 200, 'Registration closes in 5 days'],
  [-1, 3, 200, 'Registration closes today'],
  [-9, -1, 72, 'Tournament starts in 3 days'],
  [-9, -5, -1, null],
])('registration from %d to %d hours and a start after %d hours says "%s"', (opens, closes, starts, expected) => {
  jest.useFakeTimers({ now: new Date(2027, 2, 6, 18, 30) });
  const dates = {
    registration_start_at: inHours(opens),
    registration_end_at: inHours(closes),
    event_start_at: inHours(starts),
  };
  expect(card(dates).registrationHeader).toBe(expected);
  jest.useRealTimers();
});

it.each([undefined, null, 'soon'])('says nothing of dates that are %j', (date) => {
  const none = date as string;
  const { registrationHeader, startTime } = card({
    registration_start_at: none,
    registration_end_at: none,
    event_start_at: none,
  });
  expect([registrationHeader, startTime]).toEqual([null, undefined]);
});

it.each([
  ['1v1', false, ['swiss'], '1V1 - Swiss'],
  ['TvT', true, ['single'], 'Team vs Team - Multi-bracket'],
  ['TvT', false, [], 'Team vs Team'],
  ['TvT', false, ['unheard of'], 'Team vs Team'],
])('a tournament %s, a league: %s, with brackets %j is described as "%s"', (t8t_format, is_league, types, expected) => {
  const brackets = types.map((bracket_type, t8t_bracket_id) => ({ t8t_bracket_id, bracket_type }));
  expect(card({ t8t_format, is_league }, { brackets }).tournamentFormat).toBe(expected);
});

it('words the rest of its facts for the card', async () => {
  const free = card({}, { regions: ['TW', 'HK'], ticket_type: 'free' });
  expect(free).toMatchObject({ region: 'TW|HK', entry: 'Free', registrationFooter: 'Registration Open' });
  expect([free.startTime, free.platformIcons]).toEqual(['[Start] 2027/03/06 18:30', []]);
  const club = { club_id: 1, url_key: 'c', name: 'No logo yet' };
  const other = card({ status: 'cancelled' }, { ticket_type: '5 €', club });
  expect(other).toMatchObject({ region: 'Global', entry: '5 €', registrationFooter: undefined, clubAvatar: null });

  await I18n.switchLanguage('de');
  const dates = { registration_end_at: inHours(-1), event_start_at: inHours(72) };
  expect(card(dates).registrationHeader).toMatch(/3 Tage$/);
  expect(card({ registration_end_at: inHours(25) }).registrationHeader).toBe('Anmeldung schließt in 1 Tag');
  await I18n.switchLanguage('en');
});
