import type { AvatarJSON } from '../core/records/AvatarInfo';
import { ApiRequest } from '../core/requests/ApiRequest';
import type { PageMetaJSON } from '../core/requests/BaseService';
import type { DataMap } from '../core/requests/HttpRequest';
import { ContentType, MultipartRequest } from '../core/requests/MultipartRequest';
import { osName } from '../platform/device';
import type { BlogPostJSON } from './records/BlogPost';
import type { CmsWidgetJSON } from './records/CmsWidget';
import type { CommentJSON } from './records/CommentModel';
import type { NewsBannerJSON } from './records/NewsBanner';
import type { PostLink, ReactionCounts, StoryJSON } from './records/StoryModel';

type Id = number | string;
type Nullable<T> = T | null | undefined;

/** What reactions and comments belong to. */
export type ContentRef = 'story' | 'comment';

/** Reads the server; equal ones that run at the same time share their answer. */
class WallRead<Reply> extends ApiRequest<Reply> {
  override readonly isWrite = false;
}

class QueryWall extends WallRead<{
  top_stories?: readonly StoryJSON[] | null;
  stories?: readonly StoryJSON[] | null;
  meta_page: PageMetaJSON;
}> {
  constructor(
    targetId: Nullable<Id>,
    wallType: string,
    extra?: DataMap | null,
    limit?: number,
    page?: number,
    hashtag: string | null = null,
  ) {
    super('post', '/api/wall202', true, true);
    this.addQueryMap({ _limit: limit, _pageno: page });
    this.addData({ client: osName(), wall_type: wallType, target_id: targetId, need_comment: false, hashtag });
    this.addData(extra ?? {});
  }
}

class GetSinglePost extends WallRead<{ story?: StoryJSON | null }> {
  constructor(storyId: Id) {
    super('post', '/api/wall227', true, true);
    this.addData({ client: osName(), story_id: storyId, need_comment: false });
  }
}

/** "imagefiles" are Base64 data or data addresses. */
class Upload<Reply> extends MultipartRequest<Reply> {
  constructor(path: string, fields: DataMap, images: readonly Nullable<string>[]) {
    super('post', path, true);
    this.addPart('req', ContentType.Json, JSON.stringify(fields));
    for (const image of images) if (image) this.addPart('imagefiles', ContentType.Base64, image, 'imagefile');
  }
}

export interface PollOptionInput {
  value: string;
}

/** What a new post and an edited one have in common. */
interface PostInput {
  wallType: string;
  message: Nullable<string>;
  /** All pictures that the post has once it is stored. */
  images: Nullable<readonly unknown[]>;
  video: Nullable<PostLink>;
  shareLink: Nullable<PostLink>;
  mentionIds: Nullable<readonly Id[]>;
  pollOptions: Nullable<readonly PollOptionInput[]>;
  preLink: unknown;
  hashtags: Nullable<readonly string[]>;
  topicCode: Nullable<string>;
}

/** A later kind outweighs an earlier one: a text with photos and a video is a post with a video. */
function contentType({ message, images, video, shareLink }: PostInput, isPoll: boolean): string {
  if (isPoll) return 'TP';
  if (shareLink) return 'TS';
  if (video) return 'TV';
  if (images?.length) return 'TI';
  return message ? 'T' : '';
}

const postFields = (input: PostInput, isPoll: boolean) => ({
  client: osName(),
  wall_type: input.wallType,
  videos: input.video ? [input.video] : null,
  share_links: input.shareLink ? [input.shareLink] : null,
  pre_link: input.preLink ?? null,
  content_type: contentType(input, isPoll),
  message: input.message,
  mention_member_ids: input.mentionIds,
  poll_options: isPoll ? input.pollOptions?.map(({ value }) => value) : null,
  hashtags: input.hashtags ?? [],
  topic_code: input.topicCode ?? '',
});

class CreatePost extends Upload<{ story: StoryJSON }> {
  override readonly needsAnswer = true;

  constructor(targetId: Id, input: PostInput & { images: Nullable<readonly string[]> }) {
    const fields = { ...postFields(input, !!input.pollOptions?.length), target_id: targetId };
    super('/api/wall262', fields, input.images ?? []);
  }
}

class Update extends Upload<{ story: StoryJSON }> {
  override readonly needsAnswer = true;

  constructor(
    storyId: Id,
    input: PostInput & { newImages: Nullable<readonly string[]>; removingImageIds: Nullable<readonly Id[]> },
  ) {
    const { pollOptions, removingImageIds, newImages } = input;
    const isPoll = !!pollOptions?.length && pollOptions.every(({ value }) => value);
    const removed = removingImageIds?.length ? removingImageIds : null;
    super(
      '/api/wall263',
      { ...postFields(input, isPoll), story_id: storyId, removing_image_ids: removed },
      newImages ?? [],
    );
  }
}

class Delete extends ApiRequest {
  constructor(storyId: Id) {
    super('post', '/api/wall224', true);
    this.addData({ story_id: storyId });
  }
}

class Pin extends ApiRequest {
  constructor(storyId: Id, isTop: boolean) {
    super('post', '/api/wall251', true);
    this.addData({ story_id: storyId, is_top: isTop });
  }
}

class Highlight extends ApiRequest {
  constructor(storyId: Id, isHighlight: boolean) {
    super('post', '/api/wall252', true);
    this.addData({ story_id: storyId, is_highlight: isHighlight });
  }
}

class UpdatePoll extends ApiRequest {
  constructor(storyId: Id, optionId: Id, state: boolean) {
    super('post', '/api/wall245', true);
    this.addData({ story_id: storyId, option_id: optionId, state });
  }
}

class UpdateReaction extends ApiRequest<{ reaction?: string | null }> {
  override readonly needsAnswer = true;

  /** The empty text takes the reaction back. */
  constructor(ref: ContentRef, refId: Id, reaction: string) {
    super('post', '/api/wall253', true);
    this.addData({ ref, ref_id: refId, reaction, is_state: reaction !== '' });
  }
}

class QueryReactions extends WallRead<{
  reaction_count?: ReactionCounts | null;
  members?: readonly { avatar: AvatarJSON }[] | null;
}> {
  constructor(ref: ContentRef, refId: Id, reaction: string, limit?: number, page?: number) {
    super('post', '/api/wall254');
    this.addQueryMap({ _limit: limit, _pageno: page });
    this.addData({ ref, ref_id: refId, reaction });
  }
}

class Get1stLevelComments extends WallRead<{ comments: readonly CommentJSON[]; meta_page: PageMetaJSON }> {
  constructor(storyId: Id, sortType: number | string, limit?: number, page?: number) {
    super('post', '/api/wall211', true);
    this.addQueryMap({ _limit: limit, _pageno: page });
    this.addData({ client: osName(), story_id: storyId, sort_type: sortType });
  }
}

class Get2ndLevelComments extends WallRead<{ comments: readonly CommentJSON[]; meta_page?: PageMetaJSON }> {
  constructor(commentId: Id) {
    super('post', '/api/wall212', true);
    this.addData({ client: osName(), comment_id: commentId });
  }
}

class CreateComment extends Upload<{ comment?: CommentJSON | null }> {
  constructor(
    ref: ContentRef,
    refId: Id,
    contentType: string,
    message: Nullable<string>,
    image: Nullable<string>,
    mentionIds: readonly Id[] = [],
  ) {
    const fields = { ref, ref_id: refId, content_type: contentType, message, mention_member_ids: mentionIds };
    super('/api/wall232', fields, [image]);
  }
}

class UpdateComment extends Upload<{ comment: CommentJSON }> {
  override readonly needsAnswer = true;

  constructor(
    commentId: Id,
    contentType: string,
    message: Nullable<string>,
    image: Nullable<string>,
    mentionIds: readonly Id[] = [],
    removingImageIds: readonly Id[] = [],
  ) {
    const fields = {
      comment_id: commentId,
      content_type: contentType,
      message,
      mention_member_ids: mentionIds,
      removing_image_ids: removingImageIds,
    };
    super('/api/wall233', fields, [image]);
  }
}

class DeleteComment extends ApiRequest {
  constructor(commentId: Id) {
    super('post', '/api/wall234', true);
    this.addData({ comment_id: commentId });
  }
}

class GetMentionList extends WallRead<{ members: readonly AvatarJSON[]; meta_page: PageMetaJSON }> {
  constructor(targetType: string, ref: string, refId: Id, search: string, page: number, limit: number) {
    super('post', '/api/wall247', true);
    this.addQueryMap({ _limit: limit, _pageno: page });
    this.addData({ target_type: targetType, ref, ref_id: refId, search_string: search });
  }
}

export const WallApi = {
  QueryWall,
  GetSinglePost,
  CreatePost,
  Update,
  Delete,
  Pin,
  Highlight,
  UpdatePoll,
  UpdateReaction,
  QueryReactions,
  Get1stLevelComments,
  Get2ndLevelComments,
  CreateComment,
  UpdateComment,
  DeleteComment,
  getMentionList: GetMentionList,
};

class QueryBanners extends ApiRequest<{ news: readonly Omit<NewsBannerJSON, 'index'>[]; meta_page?: PageMetaJSON }> {
  constructor(kind = 'news-home') {
    super('get', `/api/news/${kind}`, true, true);
    this.addQuery('_limit', 5);
  }
}

export const NewsApi = { QueryBanners };

class QueryBlog extends WallRead<{ blog_posts: readonly BlogPostJSON[]; meta_page?: PageMetaJSON }> {
  constructor(page = 1, limit = 20) {
    super('post', '/api/blog002', true, true);
    this.addQueryMap({ _limit: limit, _pageno: page });
    this.addData({ sort_by: 'post_date', order: 'desc' });
  }
}

export const BlogApi = { queryV2: QueryBlog };

class GetWidget extends WallRead<CmsWidgetJSON | null> {
  constructor() {
    super('post', '/api/v1/widget/top', false, true);
  }
}

export const WidgetApi = { get: GetWidget };
