import type { BlockApi } from '../../app/member/BlockApi';
import { clubAvatar, clubs } from '../club/clubs';
import type { Answer, Endpoints } from '../core/endpoints';
import { type Member, memberAvatar, memberPart, members } from '../core/members';
import { Refusal, UNUSABLE_REQUEST } from '../core/Refusal';
import { signedIn } from '../core/tokens';
import type { World } from '../core/World';
import { teamAvatar, teams } from '../team/teams';

const KINDS = ['member', 'team', 'club', 'story', 'comment'];

/** What a member has blocked, each as "kind:id". */
export const blocksOf = memberPart((world, { username }) => {
  const first = [`member:${members(world).get('lobo_solo').id}`, 'team:511', 'club:807'];
  return new Set(username === 'kestrel' ? first : []);
});

export const hasBlocked = (world: World, member: Member, kind: string, id: number | string) =>
  blocksOf(world, member).has(`${kind}:${id}`);

export const blockEndpoints: Endpoints = {
  'GET /api/block/list': (call): Answer<typeof BlockApi.GetList> => {
    const { world } = call;
    const all = [
      ...members(world).list.map(memberAvatar),
      ...teams(world).map(teamAvatar),
      ...clubs(world).map(clubAvatar),
    ];
    const mine = blocksOf(world, signedIn(call));
    const { items, meta_page } = call.page(all.filter(({ type, id }) => mine.has(`${type}:${id}`)));
    return {
      blocks: items.map(({ id, type, name, logo_image, is_vt_official }) => ({
        id,
        type,
        name,
        logo_image,
        is_vt_official,
      })),
      meta_page,
    };
  },

  'POST /api/block': (call) => {
    const mine = blocksOf(call.world, signedIn(call));
    const kind = call.text('ref');
    if (!KINDS.includes(kind)) throw new Refusal(UNUSABLE_REQUEST, `"ref" has to be one of ${KINDS.join(', ')}`);
    const entry = `${kind}:${call.id('ref_id')}`;
    if (call.flag('is_block')) mine.add(entry);
    else mine.delete(entry);
  },
};
