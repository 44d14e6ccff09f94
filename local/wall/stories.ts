import type { PostJSON, StoryJSON, ViewerPermission } from '../../app/wall/records/StoryModel';
import { clubAvatar, clubs } from '../club/clubs';
import type { Call } from '../core/Call';
import { type Member, members } from '../core/members';
import { teamAvatar, teams } from '../team/teams';
import { commentsOf } from './comments';
import type { Post } from './posts';
import { authorRecord, countReactions } from './records';

/** The team or club on whose wall a post stands. */
function groupOf({ world }: Call, { target }: Post) {
  if (target.type === 'member') return null;
  if (target.type === 'team') {
    const team = teams(world).find(({ id }) => id === target.id);
    return team && { managers: new Set([team.leader, ...team.coLeaders]), team: teamAvatar(team) };
  }
  const club = clubs(world).find(({ id }) => id === target.id);
  return club && { managers: new Set([club.owner, ...club.admins]), club: clubAvatar(club) };
}

/** What a member may do with a post. Managers of its wall may do the most. */
function permissions(post: Post, reader: Member, isManager: boolean): ViewerPermission[] {
  const isMine = post.author === reader;
  return [
    ...(isMine ? (['edit'] as const) : []),
    ...(isMine || isManager ? (['delete'] as const) : []),
    ...(isManager ? (['pin', 'highlight'] as const) : []),
    ...(isMine ? [] : (['report'] as const)),
  ];
}

/** A post as the reader gets it, who may not have asked for it. */
export function story(call: Call, post: Post, reader: Member, isOffered = false): PostJSON {
  const { author, target } = post;
  const { managers, ...group } = groupOf(call, post) ?? { managers: new Set<number>() };
  const inPlace = (text: string) => text.replaceAll('{site}', call.origin);
  const links = (list: Post['links']) =>
    list.map((link) => ({ ...link, uri: inPlace(link.uri), thn_uri: link.thn_uri && inPlace(link.thn_uri) }));
  return {
    story_type: 'post',
    story_id: post.id,
    target_type: target.type,
    target_id: target.id,
    created_at: post.createdAt,
    edited_at: post.editedAt,
    author: authorRecord(author),
    is_highlight: post.isHighlight,
    is_top: post.isTop,
    is_myfavorite: false,
    recommend_reason: post.isSuggested || isOffered ? 1 : null,
    post_content: {
      content_type: contentType(post),
      message: inPlace(post.message),
      images: post.images,
      videos: links(post.videos),
      share_links: links(post.links),
      poll_options: post.pollOptions.map(({ voters, ...option }) => ({
        ...option,
        voters: [...voters].flatMap((id) => voter(call, id) ?? []),
      })),
      mention_member_ids: post.mentionIds,
      topic_code: post.topic,
    },
    count: {
      reaction_count: countReactions(post.reactions),
      my_reaction: post.reactions.get(reader.id) ?? null,
      lv1_comment_count: commentsOf(call.world, post).length,
      share_count: post.id % 4,
    },
    view: {
      author_type: target.type === 'club-public' ? 3 : managers.has(author.id) ? 2 : 1,
      viewer_perms: permissions(post, reader, managers.has(reader.id)),
    },
    ...group,
  };
}

function voter({ world }: Call, id: number) {
  const member = members(world).byId(id);
  return member && { id, name: member.username, logo: member.avatar };
}

function contentType({ message, images, videos, links, pollOptions }: Post): string {
  if (pollOptions.length) return 'TP';
  if (links.length) return 'TS';
  const kind = videos.length ? 'V' : images.length ? 'I' : '';
  return message ? `T${kind}` : kind;
}

/** What other servers and later versions may send: the app has to leave it out, and nothing else. */
export const ODD_STORIES = [
  { story_type: 'post', story_id: 8001, post_content: null },
  { story_type: 'activity', story_id: 8002, created_at: '', activity: { category_code: 'join', data: '{}' } },
  { story_type: 'recommended_clubs' },
] as unknown as StoryJSON[];
