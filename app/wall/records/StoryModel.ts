import type { CONTENT_VIEWER_PERMISSION, TARGET_TYPE } from '../../core/constants/socialConstants';
import { type ImageInfo, type ImageInfoJSON, imageFromJSON } from '../../core/records/ImageInfo';
import { type AuthorJSON, AuthorModel } from './AuthorModel';

type ValueOf<Table> = Table[keyof Table];
export type TargetType = ValueOf<typeof TARGET_TYPE>;
export type ViewerPermission = ValueOf<typeof CONTENT_VIEWER_PERMISSION>;

/** What a post carries, besides its text. */
export const CONTENT_TYPE = {
  Text: 'T',
  TextAndImages: 'TI',
  Images: 'I',
  TextAndVideo: 'TV',
  Video: 'V',
  SharedLink: 'TS',
  Poll: 'TP',
} as const;

/** A picture of a post or a comment. */
export interface PostImage {
  image_id: number;
  uri: string;
  width?: number | null;
  height?: number | null;
}

/** A video or a shared link, as it is sent and as it comes back. */
export interface PostLink {
  uri: string;
  title?: string | null;
  descr?: string | null;
  /** Address of its picture. */
  thn_uri?: string | null;
  width?: number | null;
  height?: number | null;
}

export interface PollVoterJSON {
  id: number | string;
  /** The username. */
  name: string;
  logo?: { uri: string } | null;
  profile_picture?: ImageInfoJSON | null;
}

export interface PollOptionJSON {
  option_id: number | string;
  option_title: string;
  voters: readonly PollVoterJSON[];
}

export interface PollOption extends Omit<PollOptionJSON, 'voters'> {
  voters: readonly (Omit<PollVoterJSON, 'profile_picture'> & { profile_picture?: ImageInfo | null })[];
}

/** How often each reaction was given. */
export type ReactionCounts = Readonly<Record<string, number>>;

interface GroupJSON {
  name: string;
  url_key: string;
  logo_image?: ImageInfoJSON | null;
  is_vt_official?: boolean;
}

export interface PostJSON {
  story_type: 'post';
  story_id: number | string;
  target_type: TargetType;
  target_id: number | string;
  created_at: string;
  edited_at?: string | null;
  author: AuthorJSON;
  is_highlight?: boolean;
  is_top?: boolean;
  is_myfavorite?: boolean;
  recommend_reason?: number | null;
  post_content: {
    content_type: string;
    message?: string | null;
    images?: readonly PostImage[] | null;
    videos?: readonly PostLink[] | null;
    share_links?: readonly PostLink[] | null;
    /** Empty for a post that is no poll. */
    poll_options: readonly PollOptionJSON[];
    mention_member_ids?: readonly (number | string)[] | null;
    topic_code?: string | null;
  };
  count?: {
    reaction_count?: ReactionCounts | null;
    my_reaction?: string | null;
    lv1_comment_count?: number;
    share_count?: number;
  };
  comment_payload?: unknown;
  view: { author_type: number; viewer_perms?: readonly ViewerPermission[] };
  club?: GroupJSON;
  team?: GroupJSON;
}

interface ActivityJSON {
  story_type: 'activity';
  story_id: number | string;
  created_at: string;
  activity: { category_code: string; data: string };
}

/** Blocks of recommendations name their kind and nothing else that is read. */
interface OtherJSON {
  story_type: 'recommended_clubs' | 'recommended_teams' | 'recommended_players';
}

export type StoryJSON = PostJSON | ActivityJSON | OtherJSON;

/** One entry of a wall. `storyType` says which fields it has: those of a post unless told otherwise. */
export class StoryModel {
  readonly storyType: string;
  readonly id!: number;
  /** Whose wall it stands on. */
  readonly targetType!: TargetType;
  readonly targetId!: number;
  readonly createTime!: string;
  readonly editdTime?: string | null;
  readonly author!: AuthorModel;
  readonly isHighlight?: boolean;
  readonly isTop?: boolean;
  readonly isFavorite?: boolean;
  /** One of `CONTENT_TYPE`. */
  readonly type!: string;
  /** With markers for mentions and hashtags. The question of a poll. */
  readonly textContent?: string | null;
  readonly pollOptions!: readonly PollOption[];
  readonly images?: readonly PostImage[] | null;
  readonly videos?: readonly PostLink[] | null;
  readonly links?: readonly PostLink[] | null;
  readonly mentionMemberIds?: readonly (number | string)[] | null;
  readonly topicCode?: string | null;
  readonly recommendReason?: number | null;
  readonly reactions?: ReactionCounts | null;
  readonly myReaction?: string | null;
  readonly commentCount?: number;
  readonly shareCount?: number;
  readonly commentPayload?: unknown;
  /** The team or club that owns the wall; a member's wall has none of the four. */
  readonly targetName?: string;
  readonly targetUrlKey?: string;
  readonly targetLogo?: ImageInfo | null;
  /** Of a club that belongs to the makers. */
  readonly isOfficial?: boolean;
  readonly viewerPermissions?: readonly ViewerPermission[];
  /** What happened in a team; of an activity. */
  readonly taType?: string;
  readonly taData?: unknown;

  constructor(fields: Pick<StoryModel, 'storyType'> & Partial<StoryModel>) {
    this.storyType = fields.storyType;
    Object.assign(this, fields);
  }

  /** Fails for a post or an activity that lacks what its card can't do without. */
  static fromJSON(json: StoryJSON): StoryModel {
    switch (json.story_type) {
      case 'post':
        return new StoryModel(readPost(json));
      case 'activity':
        return new StoryModel(readActivity(json));
      default:
        return new StoryModel({ storyType: json.story_type });
    }
  }
}

const readId = (id: number | string) => Number.parseInt(String(id), 10);

function readPost(json: PostJSON): Pick<StoryModel, 'storyType'> & Partial<StoryModel> {
  const { post_content: content, count, view } = json;
  return {
    storyType: json.story_type,
    id: readId(json.story_id),
    targetType: json.target_type,
    targetId: readId(json.target_id),
    createTime: json.created_at,
    editdTime: json.edited_at,
    author: AuthorModel.fromJSON({ ...json.author, type: view.author_type }),
    isHighlight: json.is_highlight,
    isTop: json.is_top,
    isFavorite: json.is_myfavorite,
    type: content.content_type,
    textContent: content.message,
    pollOptions: content.poll_options.map((option) => ({ ...option, voters: option.voters.map(readVoter) })),
    images: content.images,
    videos: content.videos,
    links: content.share_links,
    mentionMemberIds: content.mention_member_ids,
    topicCode: content.topic_code,
    recommendReason: json.recommend_reason,
    reactions: count?.reaction_count,
    myReaction: count?.my_reaction,
    commentCount: count?.lv1_comment_count,
    shareCount: count?.share_count,
    commentPayload: json.comment_payload,
    ...readTarget(json),
    viewerPermissions: view.viewer_perms,
  };
}

const readVoter = ({ profile_picture, ...voter }: PollVoterJSON) =>
  profile_picture ? { ...voter, profile_picture: imageFromJSON(profile_picture) } : voter;

function readTarget({ target_type, club, team }: PostJSON): Partial<StoryModel> {
  if (target_type === 'member') return {};
  const isClub = target_type !== 'team';
  const group = isClub ? club : team;
  if (!group) throw new Error(`A post on the wall of a ${target_type} doesn't say whose it is.`);
  return {
    targetName: group.name,
    targetUrlKey: group.url_key,
    targetLogo: imageFromJSON(group.logo_image),
    ...(isClub && { isOfficial: group.is_vt_official }),
  };
}

const readActivity = ({ story_type, story_id, created_at, activity }: ActivityJSON) => ({
  storyType: story_type,
  id: readId(story_id),
  createTime: created_at,
  taType: activity.category_code,
  taData: JSON.parse(activity.data),
});
