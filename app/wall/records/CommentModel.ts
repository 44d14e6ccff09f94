import { type AuthorJSON, AuthorModel } from './AuthorModel';
import type { PostImage, ReactionCounts, ViewerPermission } from './StoryModel';

type Id = number | string;

/** Text, a picture, both, or a sticker, whose record is the message. */
export type CommentType = 'T' | 'I' | 'TI' | 'S';

export interface CommentJSON {
  content_type: CommentType;
  comment_id: Id;
  author: AuthorJSON;
  message?: string | null;
  images?: readonly PostImage[] | null;
  created_at: string;
  updated_at?: string | null;
  club?: unknown;
  team?: unknown;
  count?: { reaction_count?: ReactionCounts | null; my_reaction?: string | null; children_count?: number };
  view: { author_type: number; viewer_perms?: readonly ViewerPermission[] };
  mention_member_ids?: readonly Id[] | null;
}

/** A comment on a post, or a reply to a comment. */
export class CommentModel {
  readonly type!: CommentType;
  readonly id!: Id;
  readonly author!: AuthorModel;
  /** With markers for mentions. */
  readonly message?: string | null;
  readonly images?: readonly PostImage[] | null;
  readonly createTime!: string;
  readonly updateTime?: string | null;
  readonly club?: unknown;
  readonly team?: unknown;
  readonly reactions?: ReactionCounts | null;
  readonly myReaction?: string | null;
  readonly replyCount?: number;
  readonly viewerPermissions?: readonly ViewerPermission[];
  readonly mentionMemberIds?: readonly Id[] | null;

  constructor(fields: CommentModel) {
    Object.assign(this, fields);
  }

  static fromJSON(json: CommentJSON): CommentModel {
    const { count, view } = json;
    return new CommentModel({
      type: json.content_type,
      id: json.comment_id,
      author: AuthorModel.fromJSON({ ...json.author, type: view.author_type }),
      message: json.message,
      images: json.images,
      createTime: json.created_at,
      updateTime: json.updated_at,
      club: json.club,
      team: json.team,
      reactions: count?.reaction_count,
      myReaction: count?.my_reaction,
      replyCount: count?.children_count,
      viewerPermissions: view.viewer_perms,
      mentionMemberIds: json.mention_member_ids,
    });
  }
}
