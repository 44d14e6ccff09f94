import { computed, observableRef, runInAction } from 'mobx';
import { ScreenTracker } from '../../core/analytics/ScreenTracker';
import { tracker } from '../../core/analytics/tracker';
import { AppManager } from '../../core/app/AppManager';
import { TARGET_TYPE, WALL_TYPE } from '../../core/constants/socialConstants';
import { GlobalStore } from '../../core/stores/GlobalStore';
import { UserStore } from '../../core/stores/UserStore';
import type { LinkMeta } from '../links/linkMeta';
import type { PostViewModel } from '../post/PostViewModel';
import type { PostLink, StoryModel } from '../records/StoryModel';
import { decodePostText, encodePostText, type Mention, withIds } from '../text/encodePostText';
import { findHashtags } from '../text/markers';
import { WallService } from '../WallService';
import { type AttachedPicture, Mode, NEW_PICTURE, PostEditorViewModel } from './PostEditorViewModel';

export { Mode } from './PostEditorViewModel';

type Id = number | string;

/** A photo of the stored post, or one that was added: its content is its address then. */
interface EditedPhoto {
  id: Id;
  coverUrl: string;
}

const WALL_TYPES = {
  [TARGET_TYPE.Member]: WALL_TYPE.Connect,
  [TARGET_TYPE.ClubPublic]: WALL_TYPE.ClubHome,
  [TARGET_TYPE.Club]: WALL_TYPE.ClubForum,
  [TARGET_TYPE.Team]: WALL_TYPE.Team,
};

/** A post that its author changes. Whatever isn't touched is sent back as it was stored. */
export class EditPostViewModel extends PostEditorViewModel {
  @observableRef accessor attachedImages: readonly EditedPhoto[] = [];
  private storedImages: readonly EditedPhoto[];
  private readonly storedText: string;

  /** `analyzePrefix` is the opener's word in the paths of analytics. */
  constructor(
    readonly postViewModel: PostViewModel,
    readonly analyzePrefix?: string | null,
  ) {
    super();
    const { story } = postViewModel;
    this.storedImages = photosOf(story);
    const { text, mentions } = decodePostText(story.textContent ?? '');
    this.storedText = text;
    runInAction(() => {
      this.text = text;
      this.mentions = withIds(mentions, story.mentionMemberIds ?? []);
      this.topicCode = story.topicCode || null;
      this.attachedImages = this.storedImages;
      this.takeUpAttachment(story);
    });
  }

  private takeUpAttachment({ images, videos, links, pollOptions }: StoryModel) {
    const [video] = videos ?? [];
    const [link] = links ?? [];
    if (pollOptions.length > 0) {
      this.addMode = Mode.Vote;
      this.voteOptions = pollOptions.map(({ option_id: id, option_title: value }) => ({ id, value }));
    } else if (video) {
      this.addMode = Mode.Video;
      this.videoUrl = video.uri;
      this.videoMeta = toMeta(video);
    } else if (images?.length) {
      this.addMode = Mode.Photo;
    } else if (link) {
      this.addMode = Mode.Link;
      this.shareUrl = link.uri;
      this.shareMeta = toMeta(link);
      this.shareMetaParsed = true;
    }
  }

  get targetType() {
    return this.postViewModel.targetType;
  }

  get targetId() {
    return this.postViewModel.targetId;
  }

  /** A member's posts are called otherwise here than when they are new. */
  get wallType(): string {
    return WALL_TYPES[this.targetType] ?? '';
  }

  get author() {
    const { name, avatar } = this.postViewModel.author;
    return { name, avatar };
  }

  get canUpdate(): boolean {
    return this.canCreate;
  }

  @computed get pictures(): readonly AttachedPicture[] {
    return this.attachedImages.map(({ id, coverUrl: uri }) => ({ id, uri }));
  }

  set pictures(pictures: readonly AttachedPicture[]) {
    this.attachedImages = pictures.map(({ id, uri }) => ({ id, coverUrl: uri }));
  }

  get newImages(): string[] {
    return this.attachedImages.flatMap(({ id, coverUrl }) => (id === NEW_PICTURE ? coverUrl : []));
  }

  /** Photos of the stored post that were taken out. */
  get deleteImages(): EditedPhoto[] {
    return this.storedImages.filter((stored) => !this.attachedImages.some(({ id }) => id === stored.id));
  }

  onEnter() {
    ScreenTracker.send();
  }

  protected override report(word: string) {
    ScreenTracker.send(word);
  }

  /** A link that was sent before keeps what was sent with it, the size of its picture included. */
  protected override get video(): PostLink | null {
    return stored(this.postViewModel.story.videos, this.videoMeta) ?? super.video;
  }

  protected override get shareLink(): PostLink | null {
    return stored(this.postViewModel.story.links, this.shareMeta) ?? super.shareLink;
  }

  private encodeText() {
    const { story } = this.postViewModel;
    const storedIds = story.mentionMemberIds ?? [];
    if (this.text === this.storedText) {
      const content = story.textContent ?? '';
      return { content, hashtags: findHashtags(content).map(({ tag }) => tag), mentionMemberIDs: storedIds };
    }
    const encoded = encodePostText(this.text, this.mentions, GlobalStore.wallHashtagRegex);
    const isWithoutId = ({ id, nickname }: Mention) => id === undefined && this.text.includes(`@${nickname}`);
    if (!this.mentions.some(isWithoutId)) return encoded;
    return { ...encoded, mentionMemberIDs: [...storedIds, ...encoded.mentionMemberIDs] };
  }

  /** Yields the post as it is now. After a failure, of which the member is told, there is none. */
  async updatePost(): Promise<StoryModel | undefined> {
    try {
      const { content, hashtags, mentionMemberIDs } = this.encodeText();
      const { storyId, targetId, targetType } = this.postViewModel;
      const send = () =>
        WallService.updatePost(
          storyId,
          content,
          this.attachedImages,
          this.newImages,
          this.deleteImages.map(({ id }) => id),
          this.video,
          this.shareLink,
          mentionMemberIDs,
          this.addMode === Mode.Vote ? this.voteOptions.map(({ value }) => ({ value: value ?? '' })) : null,
          this.wallType,
          null,
          hashtags,
          this.topicCode,
        );
      const find = (since: number) =>
        WallService.findUpdatedPost(storyId, since, (stored) => {
          // The next try takes the new photos of this one away: else they would stand there twice.
          this.storedImages = photosOf(stored);
          return this.isStoredAs(stored, content);
        });
      const post = await this.sendOnce(send, find);
      tracker.editPost({ postId: targetId, targetType, username: UserStore.profile?.username });
      return post;
    } catch (error) {
      AppManager.showError(error);
      return undefined;
    }
  }
}

const photosOf = ({ images }: StoryModel): EditedPhoto[] =>
  (images ?? []).map(({ image_id, uri }) => ({ id: image_id, coverUrl: AppManager.getAbsoluteURL(uri) }));

const toMeta = ({ uri, title, descr, thn_uri }: PostLink): LinkMeta => ({
  url: uri,
  title: title ?? undefined,
  description: descr ?? undefined,
  image: thn_uri ?? undefined,
});

const stored = (links: readonly PostLink[] | null | undefined, meta: LinkMeta | null) =>
  links?.find(({ uri }) => uri === meta?.url);
