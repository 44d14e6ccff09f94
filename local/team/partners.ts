import type { TeamDetailJSON } from '../../app/team/records/TeamDetailModel';
import type { TeamApi } from '../../app/team/TeamApi';
import { type Club, clubAvatar, clubs } from '../club/clubs';
import type { Call } from '../core/Call';
import type { Answer, Endpoints } from '../core/endpoints';
import { memberAvatar, members } from '../core/members';
import { Refusal } from '../core/Refusal';
import { type World, worldPart } from '../core/World';
import { managedTeam, type Team, teams } from './teams';

/** A club that asks a team to represent it, or whose team it is. */
interface Partnership {
  id: number;
  clubKey: string;
  teamKey: string;
  isAccepted: boolean;
}

const rows: [clubKey: string, teamKey: string, isAccepted?: boolean][] = [
  ['kellerkinder', 'nightshift'],
  ['amigos', 'nightshift'],
  ['retrogamers', 'nightshift'],
  ['formosagg', 'taipeistorm', true],
  ['kitsune', 'taipeistorm'],
  ['officialclub', 'officials', true],
];

export const partnerships = worldPart((): Partnership[] =>
  rows.map(([clubKey, teamKey, isAccepted = false], at) => ({ id: 7001 + at, clubKey, teamKey, isAccepted })),
);

const clubOf = (world: World, { clubKey }: Partnership) =>
  clubs(world).find(({ urlKey }) => urlKey === clubKey) as Club;

export function repTeamOf(world: World, team: Team): TeamDetailJSON['repteam'] {
  const partnership = partnerships(world).find(({ teamKey, isAccepted }) => isAccepted && teamKey === team.urlKey);
  if (!partnership) return null;
  return { club_avatar: clubAvatar(clubOf(world, partnership)), club_team_id: partnership.id, abbr: team.abbr };
}

function asked(call: Call): Partnership {
  const id = Number(call.id('club_team_id'));
  const partnership = partnerships(call.world).find((each) => each.id === id);
  if (!partnership) throw new Refusal('U5041', 'the invitation is gone');
  return partnership;
}

function end(call: Call) {
  const all = partnerships(call.world);
  all.splice(all.indexOf(asked(call)), 1);
}

export const teamPartnerEndpoints: Endpoints = {
  'POST /api/v3/team/rep-team-invite-list': (call): Answer<typeof TeamApi.QueryRepTeamInvitations> => {
    const team = managedTeam(call);
    const invitations = partnerships(call.world).filter(
      ({ teamKey, isAccepted }) => teamKey === team.urlKey && !isAccepted,
    );
    const { items, meta_page } = call.page(invitations);
    return {
      repteams: items.flatMap((invitation) => {
        const club = clubOf(call.world, invitation);
        const owner = members(call.world).byId(club.owner);
        if (!owner) return [];
        return {
          club_team_id: invitation.id,
          club_avatar: clubAvatar(club),
          club_owner_avatar: memberAvatar(owner),
          abbr: team.abbr,
        };
      }),
      meta_page,
    };
  },

  'POST /api/v3/team/rep-team-response': (call) => {
    const invitation = asked(call);
    if (!call.flag('is_approval')) return end(call);
    const { teamKey } = invitation;
    if (!teams(call.world).some(({ urlKey }) => urlKey === teamKey)) throw new Refusal('T1006', 'the team is gone');
    invitation.isAccepted = true;
  },

  'POST /api/v3/team/delete-rep-team': end,
};
