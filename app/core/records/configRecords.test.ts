import { GameConfig } from './GameConfig';
import { Language } from './Language';
import { Locale } from './Locale';
import { TeamLevel } from './TeamLevel';

const throughStorage = <T>(record: { serialize(): T }): T => JSON.parse(JSON.stringify(record.serialize()));

it('keeps a game as the server described it', () => {
  const server = { game_server_id: 1, name: 'EU West', game_server_code: 'euw', sort_no: 1, is_searchable: true };
  const game = GameConfig.fromJSON({
    game_id: 3,
    name: 'League',
    short_name: 'L',
    game_code: 'lol',
    cover_image: { image_id: 9, uri: 'cover.png', md5: 'm', title: 't', is_default: false },
    game_servers: [server],
    rank_tiers: [{ name: 'Gold', index: 4 }],
    sort_no: 2,
  });
  expect(game).toMatchObject({ code: 'lol', icon: null, cover: { ID: 9, uri: 'cover.png' }, platforms: [], sort: 2 });
  expect(game.servers).toEqual([server]);
  expect(GameConfig.deserialize(throughStorage(game))).toEqual(game);
});

it('keeps the other records as the server described them', () => {
  const locale = Locale.fromJSON({
    locale_id: 1,
    locale_code: 'de_AT',
    localed_country_name: 'Austria',
    localed_language_name: 'German',
    language: { language_id: 2, language_code: 'de', name: 'German' },
  });
  expect(locale.country).toBeNull();
  expect(`${locale.language}`).toBe('DE');
  const restored = Locale.deserialize(throughStorage(locale));
  expect(restored).toEqual(locale);
  expect(restored.language).toBeInstanceOf(Language);

  const level = TeamLevel.fromJSON({
    level_code: 'S',
    max_member_count: 50,
    max_coLeader_count: 5,
    is_event: true,
    is_lineup: false,
    is_title: true,
    unit_amount: 10,
    sort_no: 1,
  });
  expect(level.maxCoLeaderCount).toBe(5);
  expect(TeamLevel.deserialize(throughStorage(level))).toEqual(level);
});
