import { clubs } from '../club/clubs';
import { someFrom } from '../core/crowd';
import { type Member, members } from '../core/members';
import { type Picture, picture } from '../core/pictures';
import { type World, worldPart } from '../core/World';
import { type Team, teams } from '../team/teams';
import { PLAN, type Plan, PROGRAMME } from './programme';

export interface Entrant {
  id: number;
  /** Null for somebody who plays alone. */
  team: Team | null;
  players: Member[];
  starters: number[];
  registeredBy: number;
  checkedIn: Set<number>;
}

export interface Tournament extends Plan {
  id: number;
  serial: string;
  name: string;
  gameCode: string;
  /** Id of the club that holds it. */
  clubId: number;
  startAt: string;
  banner: Picture | null;
  /** The names of teams or players by place; empty until it is over. */
  standing: string[];
  entrants: Entrant[];
}

function createTournaments(world: World): Tournament[] {
  return PROGRAMME.map(([name, gameCode, holder, hours, standing, more], at) => {
    const plan = { ...PLAN, ...more };
    const { poster = `posters/${gameCode}-${at}` } = plan;
    const entrants = createEntrants(world, plan, at);
    return {
      ...plan,
      id: 901 + at,
      serial: `t8t${at + 1}`,
      name,
      gameCode,
      clubId: clubs(world).find(({ urlKey }) => urlKey === holder)?.id ?? 0,
      startAt: onTheQuarter(world.hoursAgo(-hours)),
      banner: poster === null ? null : picture(poster),
      standing: (standing === 'played' ? entrants.map(nameOf) : standing) ?? [],
      entrants,
    };
  });
}

const QUARTER = 15 * 60_000;
/** Nobody invites people for 19:07. */
const onTheQuarter = (date: string) => new Date(Math.floor(Date.parse(date) / QUARTER) * QUARTER).toISOString();

export const nameOf = ({ team, players }: Entrant) => team?.name ?? players[0]?.nickname ?? '';

function createEntrants(world: World, { format, crowd, named, starters }: Plan, at: number): Entrant[] {
  if (format === '1v1') {
    const others = someFrom(members(world).residents.slice(60), at * 13, crowd);
    return [...named.map((name) => members(world).get(name)), ...others].map((player, place) =>
      entrant(10_000 * (at + 1) + place, null, [player], [player.id], player.id),
    );
  }
  const invited = named.map((key) => teams(world).find(({ urlKey }) => urlKey === key)).filter((team) => !!team);
  // The first ones have members whom somebody signs in as: they take part where they are named.
  const others = teams(world)
    .slice(8)
    .filter(({ isEnabled }) => isEnabled);
  return [...invited, ...someFrom(others, at * 11, crowd)].map((team, place) => {
    const ids = [...team.members].sort((one, other) => one - other);
    const players = ids.map((id) => members(world).byId(id)).filter((player) => !!player);
    const first = players.slice(0, starters).map(({ id }) => id);
    return entrant(10_000 * (at + 1) + place, team, players, first, team.leader);
  });
}

const entrant = (
  id: number,
  team: Team | null,
  players: Member[],
  starters: number[],
  registeredBy: number,
): Entrant => ({ id, team, players, starters, registeredBy, checkedIn: new Set() });

export const tournaments = worldPart(createTournaments);

const hoursBefore = (date: string, hours: number) => new Date(Date.parse(date) - hours * 3_600_000).toISOString();

export const datesOf = ({ startAt, registration: [open, close], checkinEnd }: Tournament) => ({
  opensAt: hoursBefore(startAt, open),
  closesAt: hoursBefore(startAt, close),
  checkinEndsAt: hoursBefore(startAt, checkinEnd),
});

/** Play has begun and isn't over. Some still take players then. */
export const isUnderWay = ({ state, standing, startAt }: Tournament) =>
  !state && standing.length === 0 && startAt <= new Date().toISOString();

/** How far it has come by now. */
export function statusOf(tournament: Tournament): string {
  const { state, standing, startAt } = tournament;
  if (state === 'cancelled') return 'cancelled';
  if (standing.length > 0) return 'completed';
  const { opensAt, closesAt } = datesOf(tournament);
  const now = new Date().toISOString();
  if (state === 'draft' || now < opensAt) return 'registration_not_open';
  if (now < closesAt) return 'registration_opened';
  return now < startAt ? 'registration_closed' : 'ongoing';
}

/** Registers a player or a team; whoever takes part already is refused by the caller. */
export function register(tournament: Tournament, by: Member, team: Team | null, players: Member[], starters: number[]) {
  const id = 1 + Math.max(10_000 * tournament.id, ...tournament.entrants.map((each) => each.id));
  tournament.entrants.unshift(entrant(id, team, players, starters, by.id));
}

export const entrantWith = ({ entrants }: Tournament, { id }: Member) =>
  entrants.find(({ players }) => players.some((player) => player.id === id));
