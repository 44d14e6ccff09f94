import type { TournamentJSON } from '../../app/tournament/Tournament';
import type { TournamentDetailJSON } from '../../app/tournament/TournamentDetail';
import type { TournamentRequests } from '../../app/tournament/TournamentRequests';
import { clubs } from '../club/clubs';
import type { Call } from '../core/Call';
import type { Answer, Endpoints } from '../core/endpoints';
import { games } from '../core/games';
import { holds, type Member, memberAvatar, members } from '../core/members';
import { picture } from '../core/pictures';
import { Refusal, UNUSABLE_REQUEST } from '../core/Refusal';
import { signedIn, visitor } from '../core/tokens';
import type { World } from '../core/World';
import { gamesOf } from '../member/games';
import { teamAvatar, teams } from '../team/teams';
import { rulesOf } from './programme';
import {
  datesOf,
  entrantWith,
  isUnderWay,
  nameOf,
  register,
  statusOf,
  type Tournament,
  tournaments,
} from './tournaments';

/** The brackets of all stages, or the only one. Their ids say whose they are. */
export const bracketsOf = ({ id, name, bracketType, stages }: Tournament) => {
  const names = stages.flatMap(([, brackets]) => brackets);
  return (names.length > 0 ? names : [name]).map((bracket, at) => ({
    t8t_bracket_id: id * 10 + at,
    name: bracket,
    bracket_type: bracketType,
  }));
};

function summary(world: World, tournament: Tournament, viewer: Member | null): TournamentJSON {
  const club = clubs(world).find(({ id }) => id === tournament.clubId);
  if (!club) throw new Refusal('T8T5001', 'the club is gone');
  const game = games.find(({ code }) => code === tournament.gameCode);
  const { opensAt, closesAt, checkinEndsAt } = datesOf(tournament);
  const entrant = viewer ? entrantWith(tournament, viewer) : undefined;
  const count = tournament.entrants.length;
  return {
    t8t_id: tournament.id,
    t8t_lite: {
      game_code: tournament.gameCode,
      name: tournament.name,
      is_league: tournament.stages.length > 0,
      t8t_serial: tournament.serial,
      t8t_format: tournament.format,
      status: statusOf(tournament),
      event_start_at: tournament.startAt,
      registration_start_at: opensAt,
      registration_end_at: closesAt,
      t8t_checkin_end: checkinEndsAt,
    },
    banner_image: tournament.banner,
    brackets: bracketsOf(tournament).map((bracket, at) => ({
      ...bracket,
      start_at: tournament.startAt,
      is_completed: tournament.standing.length > 0,
      sort_no: at + 1,
      bracket_size: 64,
      competition_count: Math.max(0, count - 1),
    })),
    total_prize_type: tournament.prize ? 'cash' : 'null',
    total_prize_pool_text: tournament.prize,
    total_prize_pool: null,
    participant_limit: 64,
    ticket_type: tournament.ticket,
    ticket_price: null,
    open_rule: tournament.joinCode ? 'private' : 'public',
    participants_count: count,
    club: {
      club_id: club.id,
      url_key: club.urlKey,
      is_feature: club.isOfficial,
      club_avatar: { logo_image: club.logo ?? picture('logos/default', true) },
      name: club.name,
      is_follower: !!viewer && club.followers.has(viewer.id),
    },
    connected_info: null,
    regions: tournament.regions,
    registration_count: count,
    t8t_me: viewer && {
      is_register: entrant?.registeredBy === viewer.id,
      is_joined: !!entrant,
      is_checked_in: !!entrant?.checkedIn.has(viewer.id),
      checkin_type: entrant ? tournament.checkin : 'null',
    },
    platforms: game?.platforms ?? [],
  };
}

const detail = (world: World, tournament: Tournament, viewer: Member): TournamentDetailJSON => ({
  ...summary(world, tournament, viewer),
  game_api_setting: '',
  description: tournament.description,
  rule: rulesOf(tournament).join('\n'),
  starter_count: tournament.starters,
  bench_count: tournament.bench,
  is_need_in_game_id_verified: false,
  is_published: tournament.state !== 'draft',
  is_join_code: !!tournament.joinCode,
  contacts: tournament.contacts.map(([contact_type, contact_value], at) => ({
    t8t_contact_id: at + 1,
    contact_type,
    contact_value,
    is_delete: false,
  })),
  prizes: [],
  request_titles: tournament.questions.map(([title_name, type], at) => ({
    t8t_request_title_id: at + 1,
    title_name,
    type,
    is_delete: false,
  })),
  medias: tournament.videos.map(([platform_code, video_uri], at) => ({
    t8t_media_id: at + 1,
    video_uri,
    platform_code,
    is_delete: false,
  })),
  stages: tournament.stages.map(([, names]) => ({
    brackets: bracketsOf(tournament).filter(({ name }) => names.includes(name)),
  })),
});

/** The tournament that the path names. */
function asked(call: Call): Tournament {
  const serial = call.path('serial');
  const tournament = tournaments(call.world).find((each) => each.serial === serial);
  if (!tournament) throw new Refusal('T8T5009', `there is no tournament ${serial}`);
  return tournament;
}

/** What the app calls how far they have come. */
const STATES: Record<string, (tournament: Tournament) => boolean> = {
  opening: (tournament) => statusOf(tournament) === 'registration_opened',
  upcoming: (tournament) => statusOf(tournament).startsWith('registration_') && !isUnderWay(tournament),
  ongoing: isUnderWay,
  completed: (tournament) => statusOf(tournament) === 'completed',
};

/** A query that lists several values names them with commas; one that names none asks for all. */
const isAmong = (asked: string | undefined, values: readonly string[]) =>
  !asked || asked.split(',').some((value) => values.includes(value));

function isFound(call: Call, tournament: Tournament): boolean {
  const { name, gameCode, clubId, regions, joinCode, state } = tournament;
  const status = call.query('status');
  const platforms = games.find(({ code }) => code === gameCode)?.platforms ?? [];
  return (
    state !== 'draft' &&
    holds(name, call.query('search_string') ?? '') &&
    isAmong(call.query('game_code'), [gameCode]) &&
    isAmong(call.query('club_id'), [String(clubId)]) &&
    isAmong(call.query('regions'), regions) &&
    isAmong(call.query('platforms'), platforms) &&
    isAmong(call.query('open_rule'), [joinCode ? 'private' : 'public']) &&
    (!status || STATES[status]?.(tournament) === true)
  );
}

/** What comes next stands first, then what is over, the latest first. */
const byInterest = (one: Tournament, other: Tournament) => {
  const isOver = (tournament: Tournament) => tournament.standing.length > 0;
  if (isOver(one) !== isOver(other)) return isOver(one) ? 1 : -1;
  return isOver(one) ? other.startAt.localeCompare(one.startAt) : one.startAt.localeCompare(other.startAt);
};

/** Explore begins with what the official club holds tonight. */
function byStage(world: World) {
  const official = clubs(world).find(({ isOfficial }) => isOfficial)?.id;
  const rank = (tournament: Tournament) => (tournament.clubId === official && isUnderWay(tournament) ? 0 : 1);
  return (one: Tournament, other: Tournament) => rank(one) - rank(other) || byInterest(one, other);
}

/** Adds whoever has filled in a registration in the app. */
function join(call: Call, isTeam: boolean) {
  const member = signedIn(call);
  const tournament = asked(call);
  if (isTeam !== (tournament.format === 'TvT')) throw new Refusal('T8T5010', 'this tournament is of the other kind');
  if (statusOf(tournament) !== 'registration_opened') throw new Refusal('T8T5025', 'registration is not open');
  if (entrantWith(tournament, member)) throw new Refusal('T8T5008', 'the member takes part already');
  if (tournament.joinCode && call.optionalText('join_code') !== tournament.joinCode) {
    throw new Refusal('T8T5016', 'the join code is unknown');
  }
  if (!isTeam) return register(tournament, member, null, [member], [member.id]);

  const team = teams(call.world).find(({ id }) => String(id) === call.id('team_id'));
  if (!team) throw new Refusal('T8T5017', 'there is no such team');
  const starters = call.list<string | number>('starter').map(Number);
  const bench = call.has('bench') ? call.list<string | number>('bench').map(Number) : [];
  if (starters.length !== tournament.starters) throw new Refusal('T8T5010', 'the number of starters is wrong');
  const players = [...starters, ...bench].map((id) => members(call.world).byId(id));
  if (players.some((player) => !player || !team.members.has(player.id))) {
    throw new Refusal('T8T5035', 'somebody is not in the team');
  }
  register(tournament, member, team, players as Member[], starters);
}

export const tournamentEndpoints: Endpoints = {
  'GET /api/v2/t8t/detail/search': (call): Answer<typeof TournamentRequests.Search> => {
    const found = tournaments(call.world).filter((tournament) => isFound(call, tournament));
    const { items, meta_page } = call.page(found.sort(byStage(call.world)));
    return { t8ts: items.map((tournament) => summary(call.world, tournament, visitor(call))), meta_page };
  },

  'GET /api/v2/t8t/detail/single-t8t/:serial': (call): Answer<typeof TournamentRequests.QueryInfo> => ({
    t8t: detail(call.world, asked(call), signedIn(call)),
  }),

  'POST /api/v2/t8t/detail/t8t-checkin/:serial': (call) => {
    const member = signedIn(call);
    const tournament = asked(call);
    const entrant = entrantWith(tournament, member);
    if (!entrant) throw new Refusal('T8T5024', 'the member does not take part');
    if (statusOf(tournament) !== 'registration_closed') throw new Refusal('T8T5023', 'check-in is not open');
    entrant.checkedIn.add(member.id);
  },

  'GET /api/v2/t8t/mng/registration/list/:serial': (call): Answer<typeof TournamentRequests.QueryParticipants> => {
    signedIn(call);
    const { format, entrants } = asked(call);
    const found = entrants.filter((entrant) => holds(nameOf(entrant), call.query('search_string') ?? ''));
    const { items, meta_page } = call.page(found);
    const common = { checkin_type: 'null', is_register_finish: true, is_all_checkin: false, reg_no: null };
    if (format === '1v1') {
      const t8t_players = items.flatMap(({ id, players }) =>
        players.map((player) => ({ t8t_player_id: id, avatar: memberAvatar(player), ...common })),
      );
      return { t8t_players, meta_page };
    }
    const t8t_teams = items.flatMap(({ id, team, players, starters }) =>
      team
        ? {
            t8t_team_id: id,
            avatar: teamAvatar(team),
            ...common,
            team_players: players.map((player) => ({
              t8t_team_player_id: id * 100 + player.id,
              avatar: memberAvatar(player),
              is_starter: starters.includes(player.id),
            })),
          }
        : [],
    );
    return { t8t_teams, meta_page };
  },

  'GET /api/v2/t8t/mng/list': (call): Answer<typeof TournamentRequests.QueryByClub> => {
    const viewer = signedIn(call);
    const ofClub = tournaments(call.world).filter(({ clubId }) => String(clubId) === call.query('club_id'));
    const list = (isListed: (tournament: Tournament) => boolean) =>
      call
        .page(ofClub.filter(isListed).sort(byInterest))
        .items.map((tournament) => summary(call.world, tournament, viewer));
    const isOver = ({ standing }: Tournament) => standing.length > 0;
    if (call.query('is_completed') === 'true') return { t8t_completed: { t8t_list: list(isOver) } };
    return {
      t8t_draft: list(({ state }) => state === 'draft'),
      t8t_upcoming: list((tournament) => tournament.state !== 'draft' && STATES.upcoming?.(tournament) === true),
      t8t_ongoing: list(isUnderWay),
      t8t_completed: null,
    };
  },

  'POST /api/v2/t8t/join/discard/:serial': (call) => {
    const member = signedIn(call);
    const tournament = asked(call);
    if (call.id('t8t_serial') !== tournament.serial) throw new Refusal(UNUSABLE_REQUEST, 'two different serials');
    const entrant = entrantWith(tournament, member);
    if (entrant?.registeredBy !== member.id) throw new Refusal('T8T5035', 'only who registered may take it back');
    tournament.entrants = tournament.entrants.filter((each) => each !== entrant);
  },

  'POST /api/v2/t8t/join/team-info/:serial': (call): Answer<typeof TournamentRequests.QueryTeamMemverStatus> => {
    signedIn(call);
    const { gameCode, clubId } = asked(call);
    const team = teams(call.world).find(({ id }) => String(id) === call.id('team_id'));
    if (!team) throw new Refusal('T8T5017', 'there is no such team');
    const club = clubs(call.world).find(({ id }) => id === clubId);
    return {
      team_members: members(call.world)
        .list.filter(({ id }) => team.members.has(id))
        .map((member) => ({
          avatar: memberAvatar(member),
          is_club_member: !!club?.members.has(member.id),
          is_in_game_id_verified: true,
          is_in_region: true,
          in_game_id:
            gamesOf(call.world, member).find((bound) => bound.gameCode === gameCode)?.inGameId ?? member.username,
        })),
    };
  },

  'POST /api/v2/t8t/join/tvt/2/:serial': (call) => join(call, true),
  'POST /api/v2/t8t/join/1v1/2/:serial': (call) => join(call, false),
};
