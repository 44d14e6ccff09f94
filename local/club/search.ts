import type { ClubApi, RecommendedClubsRequest } from '../../app/club/ClubApi';
import type { Answer, Endpoints } from '../core/endpoints';
import { games } from '../core/games';
import { holds } from '../core/members';
import { signedIn } from '../core/tokens';
import { hasBlocked } from '../member/blocks';
import { teams } from '../team/teams';
import { tournaments } from '../tournament/tournaments';
import { askedClub, type Club, clubs } from './clubs';
import { clubSummary } from './profile';

const SORTED_BY: Record<string, (club: Club) => number> = {
  follower: ({ followers }) => followers.size,
  member: (club) => club.members.size,
  created: ({ id }) => id,
};

export const clubSearchEndpoints: Endpoints = {
  'POST /api/v1/club/search': (call): Answer<typeof ClubApi.Search> => {
    const viewer = signedIn(call);
    const [search, game, country, language, timezone] = [
      'search_string',
      'game_name',
      'country_code',
      'language_code',
      'timezone',
    ].map((name) => call.optionalText(name));
    const code = games.find(({ shortName }) => shortName === game)?.code;
    const value = SORTED_BY[call.optionalText('sort_by') ?? 'follower'] ?? SORTED_BY.follower;
    const order = call.optionalText('order') === 'asc' ? 1 : -1;
    const found = clubs(call.world)
      .filter(({ isEnabled, name }) => isEnabled && holds(name, search ?? ''))
      .filter((club) => !game || club.games.includes(code ?? ''))
      .filter((club) => !country || club.country === country)
      .filter((club) => !language || club.language === language)
      .filter((club) => !timezone || club.timezone === timezone)
      .filter(({ isFeature }) => !call.has('is_feature') || isFeature === call.flag('is_feature'))
      .sort((one, other) => ((value?.(one) ?? 0) - (value?.(other) ?? 0)) * order);
    const { items, meta_page } = call.page(found);
    return { clubs: items.map((club) => clubSummary(club, viewer)), meta_page };
  },

  'GET /api/ad-club/recommendation': (call): Answer<typeof RecommendedClubsRequest.Get> => {
    const viewer = signedIn(call);
    const strange = clubs(call.world).filter(
      ({ id, isEnabled, members, followers }) =>
        isEnabled &&
        !members.has(viewer.id) &&
        !followers.has(viewer.id) &&
        !hasBlocked(call.world, viewer, 'club', id),
    );
    // Those first that speak the member's language and have a face.
    const rank = ({ language, logo }: Club) => (viewer.languages.includes(language) ? 2 : 0) + (logo ? 1 : 0);
    strange.sort((one, other) => rank(other) - rank(one));
    return { clubs: call.page(strange).items.map((club) => clubSummary(club, viewer)) };
  },

  'POST /api/v1/club/feature-club/list': (call): Answer<typeof ClubApi.GetFeaturedList> => {
    const viewer = signedIn(call);
    const featured = clubs(call.world).filter(({ isFeature }) => isFeature);
    return {
      feature_clubs: featured.map((club) => {
        const next = tournaments(call.world).find(({ clubId }) => clubId === club.id);
        return {
          club_id: club.id,
          url_key: club.urlKey,
          name: club.name,
          logo_image: club.logo,
          is_feature: true,
          is_follower: club.followers.has(viewer.id),
          t8t: next ? { name: next.name, event_start_at: next.startAt } : null,
          follower_count: club.followers.size,
        };
      }),
    };
  },

  'POST /api/v1/club/rep-teams/list': (call): Answer<typeof ClubApi.GetRepTeams> => {
    const club = askedClub(call);
    const playing = teams(call.world).filter(({ leader }) => club.members.has(leader));
    return {
      club_teams: club.games.map((game_code) => ({
        game_code,
        teams: playing
          .filter((team) => team.gameCode === game_code)
          .map((team) => ({ team_id: team.id, url_key: team.urlKey, name: team.name, logo_image: team.logo })),
      })),
    };
  },
};
