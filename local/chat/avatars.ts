import type { AvatarApi } from '../../app/chat/AvatarApi';
import { clubAvatar, clubs } from '../club/clubs';
import type { Answer, Endpoints } from '../core/endpoints';
import { memberAvatar, members } from '../core/members';
import { Refusal } from '../core/Refusal';
import { signedIn } from '../core/tokens';
import { teamAvatar, teams } from '../team/teams';

export const avatarEndpoints: Endpoints = {
  'GET /api/avatar-list/:kind': (call): Answer<typeof AvatarApi.GetListAvatar> => {
    signedIn(call);
    const { world } = call;
    const ids = new Set(call.context.req.queries('id'));
    const asked = <Owner extends { id: number }>(list: readonly Owner[]) => list.filter(({ id }) => ids.has(`${id}`));
    const found = () => {
      switch (call.path('kind')) {
        case 'team':
          return asked(teams(world)).map(teamAvatar);
        case 'club':
          return asked(clubs(world)).map(clubAvatar);
        default: {
          const people = asked(members(world).list);
          if (people.some(({ standing }) => standing === 'banned'))
            throw new Refusal('M2007', 'the account is suspended');
          return people.map(memberAvatar);
        }
      }
    };
    return { avatars: Object.fromEntries(found().map((avatar) => [avatar.id, avatar])) };
  },
};
